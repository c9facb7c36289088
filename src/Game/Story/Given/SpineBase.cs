// These members work, but the game itself does not call them.

using System.Numerics;

namespace Game.Story;

public partial class SpineBase
{
    /// <summary>The puppet, which also knows what its tracks are playing.</summary>
    public Puppet animState => skanime;

    private AlphaForAnimObj Fader => Get<AlphaForAnimObj>() ?? Node.Add<AlphaForAnimObj>(fader => fader.animSkanime = skanime);

    public void SetOnComplete(Action<PuppetEntry> handler) => skanime.Completed += handler;

    /// <summary>Destroys the node when any clip has ended.</summary>
    public void SetAutoCompleteDestroy() => skanime.Completed += _ => Node.Destroy();

    public void SetTimeScale(float mTimeScale) => skanime.TimeScale = mTimeScale;

    /// <summary>Returns a fade from or to darkness, to be played by the caller.</summary>
    /// <param name="MixRGB">The share of the time after which the alpha has reached its end value.</param>
    public Sequence ChangeAlphaFade(float Duration, float StartValue, float EndValue, bool AutoKill, float MixRGB) =>
        Fader.ChangeAlphaFade(Duration, StartValue, EndValue, AutoKill, MixRGB);

    public Sequence ChangeRGBFade(float Duration, float StartValue, float EndValue, bool AutoKill) =>
        Fader.ChangeRGBFade(Duration, StartValue, EndValue, AutoKill);

    /// <summary>The size of the whole drawing, unscaled.</summary>
    public Vector2 MeshSize() => Skeleton.Of(skanime.Skeleton)?.Box.Size ?? Vector2.Zero;
}

/// <summary>Any animated picture, for templates that need nothing else.</summary>
public sealed class GA_Common : SpineBase;
