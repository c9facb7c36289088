// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class DOTw_CommonAnimations
{
    public const float DEFAULT_MOVEPOS = 60f;

    /// <summary>How far below its position a part starts.</summary>
    public float MovePos = DEFAULT_MOVEPOS;

    public void DoAnimationSetting_Reset() => (FadeTime, Delay, MovePos) = (DEFAULT_FADETIME, DEFAULT_DELAY, DEFAULT_MOVEPOS);

    public void DoAnimationSetting(float fadeTime = DEFAULT_FADETIME, float delay = DEFAULT_DELAY) => (FadeTime, Delay) = (fadeTime, delay);

    public void DoCanvasGroupAlphaSetting(IReadOnlyList<Node> parts, float alpha = 0f)
    {
        foreach (Node part in parts)
            DoCanvasGroupAlphaSetting(part, alpha);
    }

    public void DoCanvasGroupAlphaSetting(Node part, float alpha = 0f) => part.Get<Group>()!.Alpha = alpha;

    public float DoFadeOutAnimation(Group group, float delay = 0f)
    {
        group.FadeTo(0f, FadeTime, Ease.OutSine).Delay(delay);
        return FadeTime + delay;
    }

    public float DoFadeOutAnimation(Node part, float delay = 0f)
    {
        part.Active = true;
        return DoFadeOutAnimation(part.Get<Group>()!, delay);
    }

    public float DoFadeOutAnimation(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) => DoFadeOutAnimation(part, delay));

    /// <summary>The parts rise to their positions while they fade in.</summary>
    public float DoInAnimation_Horizontal(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) =>
    {
        float height = part.AnchoredPosition.Y;
        DoFadeInAnimation(part.Get<Group>()!, delay);
        part.MoveYTo(height, FadeTime, Ease.InSine).From(height - MovePos).Delay(delay);
    });

    /// <summary>All parts fade out together and sink one after another.</summary>
    public float DoOutAnimation_Horizontal(IReadOnlyList<Node> parts) => OneAfterAnother(parts, (part, delay) =>
    {
        DoFadeOutAnimation(part.Get<Group>()!);
        part.MoveYTo(part.AnchoredPosition.Y - MovePos, FadeTime, Ease.OutSine).Delay(delay);
    });
}
