// These members work, but the game itself does not call them.

namespace Game.Ui;

/// <summary>A progress bar in the world; its front layer grows to the right.</summary>
public sealed class ProgressBarSpriteMask : Component
{
    private const float FadeSeconds = 0.25f;

    // Set by the template
    public WorldSprite? _imageForeground;
    public WorldSprite? _imageBackground;
    public Text? _text;

    public void SetProgress(float progress)
    {
        Node bar = _imageForeground!.Node;
        bar.Scale = bar.Scale with { X = progress };
        if (_text is not null)
            _text.Value = ProgressBar.Percent(progress);
    }

    public void DisableBar() => ForEach(static sprite => sprite.Color = Color.Clear);

    public void DisableBarAnimation() => ForEach(static sprite => sprite.FadeTo(0f, FadeSeconds));

    public void EnableBar() => ForEach(static sprite => sprite.FadeTo(1f, FadeSeconds));

    private void ForEach(Action<WorldSprite> action)
    {
        if (_imageForeground.Exists())
            action(_imageForeground);
        if (_imageBackground.Exists())
            action(_imageBackground);
    }
}
