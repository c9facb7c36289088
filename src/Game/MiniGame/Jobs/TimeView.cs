using System.Numerics;
using Game.App;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>Shows the remaining time of a job. Minutes saved by tea drop out of it.</summary>
public sealed partial class TimeView : ExtendedBehaviour
{
    private const float FallSeconds = 0.8f;
    private const float FallWay = -60f;

    // Set by the template
    public Text TextTime = null!;
    public Text EffectTextMesh = null!;

    public void SetTime(TimeSpan time) => TextTime.Value = time.ToString("hh\\:mm\\:ss");

    /// <summary>Shows minutes dropping out.</summary>
    public void DOAnimation(int minutes) => Fall(EffectTextMesh, minutes);

    internal static void Fall(Text label, int minutes)
    {
        PlaySound("ui/item");
        label.Value = $"-{TimeSpan.FromMinutes(minutes).ToStringFrom_Over24Hours()}";
        label.Node.Active = true;
        label.Node.AnchoredPosition = Vector2.Zero;
        label.Node.MoveYTo(FallWay, FallSeconds, Ease.InQuad);
        label.FadeTo(0f, FallSeconds, Ease.InQuad).From(1f).OnDone(() => label.Node.Active = false);
    }

    protected override void OnEnabled() => EffectTextMesh.Node.Active = false;
}
