// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using System.Numerics;

namespace Game.Story;

public partial class SpineBase
{
    /// <summary>What plays on the puppet's tracks is asked of the puppet itself.</summary>
    public Puppet animState => skanime;

    private AlphaForAnimObj Fader => Get<AlphaForAnimObj>() ?? Node.Add<AlphaForAnimObj>(fader => fader.animSkanime = skanime);

    public void SetOnComplete(Action<PuppetEntry> handler) => skanime.Completed += handler;

    /// <summary>It goes when any of its clips has reached its end.</summary>
    public void SetAutoCompleteDestroy() => skanime.Completed += _ => Node.Destroy();

    public void SetTimeScale(float mTimeScale) => skanime.TimeScale = mTimeScale;

    /// <summary>Fades it out of the dark, or into it, when it is played.</summary>
    /// <param name="MixRGB">The share of the time after which it is as solid as it will be.</param>
    public Sequence ChangeAlphaFade(float Duration, float StartValue, float EndValue, bool AutoKill, float MixRGB) =>
        Fader.ChangeAlphaFade(Duration, StartValue, EndValue, AutoKill, MixRGB);

    public Sequence ChangeRGBFade(float Duration, float StartValue, float EndValue, bool AutoKill) =>
        Fader.ChangeRGBFade(Duration, StartValue, EndValue, AutoKill);

    /// <summary>Of the whole drawing, as it was drawn.</summary>
    public Vector2 MeshSize() => Skeleton.Of(skanime.Skeleton)?.Box.Size ?? Vector2.Zero;
}

/// <summary>Any moving picture, for templates that need no more.</summary>
public sealed class GA_Common : SpineBase;
