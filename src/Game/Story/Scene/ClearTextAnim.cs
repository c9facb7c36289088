using System.Numerics;
using Game.Ui;

namespace Game.Story;

/// <summary>The lettering that closes a chapter: it is stamped on the card while the card fades in.</summary>
public sealed class ClearTextAnim : Component
{
    private const float SoundAfter = 0.5f;
    private const float StampAfter = 0.27f;             // with the last tone
    private const float StampSeconds = 0.12f;

    public Image img = null!;                           // set by the template

    protected override void OnStart()
    {
        img.Alpha = 0f;
        Tween.Call(Node, SoundAfter, () => AudioExtentions.Play("ui/stagecleartxt")).Unscaled();
        Tween.Call(Node, SoundAfter + StampAfter, () =>
        {
            Node.Scale = new Vector2(2f);
            img.FadeTo(1f, StampSeconds);
            Node.ScaleTo(Vector2.One, StampSeconds, Ease.InQuad);
        }).Unscaled();
    }
}
