using Game.Ui;

namespace Game.Story;

/// <summary>Fades a puppet in and out. A new fade replaces the one before.</summary>
public sealed partial class AlphaForAnimObj : Component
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

    /// <summary>Fades out from how it is now: it may be half visible, or gone already.</summary>
    public Tween FadeAway(float seconds) => Fade(animSkanime.Alpha, 0f, seconds);

    // The same, under the names that the workplaces use
    public void changeSkanimeAlpha(float alpha) => changeAlpha(alpha);

    public void changeSkanimeAlphaFade(float seconds) => changeAlphaFade(seconds);

    /// <summary>
    /// Returns a fade of alpha and brightness, to be played by the caller. With an alphaShare of 0.5 a figure comes out of the dark: it is opaque after half
    /// the time, and keeps getting brighter.
    /// </summary>
    public Sequence ChangeAlphaFade(float seconds, float from, float to, bool autoKill, float alphaShare)
    {
        changeAlpha(from);
        return MyExDOTween.MySequence(Node, autoKill)
            .Append(ChangeRGBFade(seconds, from, to, autoKill))
            .Join(animSkanime.FadeTo(to, seconds * alphaShare, Ease.Linear));
    }

    public Sequence ChangeRGBFade(float seconds, float from, float to, bool autoKill)
    {
        SetBrightness(from);
        return MyExDOTween.MySequence(Node, autoKill).Append(Tween.To(Node, () => animSkanime.Color.R, SetBrightness, to, seconds, Ease.Linear));
    }

    private void SetBrightness(float value) => animSkanime.Color = new Color(value, value, value, animSkanime.Alpha);

    private Tween Fade(float from, float to, float seconds)
    {
        changeAlpha(from);
        return _fade = animSkanime.FadeTo(to, seconds, Ease.Linear);
    }
}
