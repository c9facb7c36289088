namespace Game.Story;

/// <summary>Fades a puppet in and out. The last order counts.</summary>
public sealed class AlphaForAnimObj : Component
{
    public Puppet animSkanime = null!;              // set by the template

    private Tween? _fade;

    public void changeAlpha(float alpha)
    {
        _fade?.Kill();
        animSkanime.Alpha = alpha;
    }

    public void changeAlphaFade(float seconds) => Fade(0f, 1f, seconds);

    public void changeAlphaFadeReverse(float seconds) => Fade(1f, 0f, seconds);

    private void Fade(float from, float to, float seconds)
    {
        changeAlpha(from);
        _fade = animSkanime.FadeTo(to, seconds, Ease.Linear);
    }
}
