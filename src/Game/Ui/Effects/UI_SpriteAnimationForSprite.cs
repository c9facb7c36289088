using System.Collections;

namespace Game.Ui;

public sealed class UI_SpriteAnimationForSprite : FrameAnimation
{
    private const float ShutSeconds = 0.1f;
    private const float LeastOpenSeconds = 2f;
    private const float MostOpenSeconds = 7f;

    /// <summary>The first picture has open eyes, the second shut ones.</summary>
    public bool bIsEyeBlink;

    protected override void Show(Sprite sprite) => Get<WorldSprite>()?.Sprite = sprite;

    protected override void OnStart()
    {
        base.OnStart();
        if (bIsEyeBlink)
            Run(Blink());
    }

    protected override void OnUpdate(float delta)
    {
        if (!bIsEyeBlink)
            base.OnUpdate(delta);
    }

    private IEnumerator Blink()
    {
        while (true)
        {
            ShowFrame(1);
            yield return Waits.Seconds(ShutSeconds);
            ShowFrame(0);
            yield return Waits.Seconds(float.Lerp(LeastOpenSeconds, MostOpenSeconds, World.Current.Chance.NextSingle()));
        }
    }
}
