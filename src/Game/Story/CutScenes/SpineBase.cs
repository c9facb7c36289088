using System.Numerics;

namespace Game.Story;

/// <summary>A moving picture that is no cut-scene: something in a place that lives, or an effect.</summary>
public class SpineBase : Component
{
    public Puppet skanime = null!;                      // set by the template

    /// <summary>What plays on the puppet's tracks is asked of the puppet itself.</summary>
    public Puppet animState => skanime;

    /// <summary>Told its events: this one's own <see cref="OnSpineEvent"/>, and whoever is named here.</summary>
    public void SetSpineAnimation(int mTrackIndex, string mAnimationName, bool mloop, Action<PuppetEntry, PuppetEvent>? mTrackEntryEventDelegate = null)
    {
        if (skanime.Play(mAnimationName, mTrackIndex, mloop) is not { } entry)
            return;
        entry.Told += OnSpineEvent;
        entry.Told += mTrackEntryEventDelegate;
    }

    public void SetOnComplete(Action<PuppetEntry> handler) => skanime.Completed += handler;

    /// <summary>It goes when any of its clips has reached its end.</summary>
    public void SetAutoCompleteDestroy() => skanime.Completed += _ => Node.Destroy();

    /// <summary>A layer or sorting layer that does not exist changes nothing.</summary>
    public void ChangeLayer(string mLayerName, string mSortingLayerName, int mSortingOrder)
    {
        if (Enum.TryParse(mLayerName, out Layer layer))
            skanime.Node.Layer = layer;
        if (Enum.TryParse(mSortingLayerName, out SortingLayer sortingLayer))
            skanime.SortingLayer = sortingLayer;
        skanime.Order = mSortingOrder;
    }

    /// <summary>Fades it out of the dark, or into it, when it is played.</summary>
    /// <param name="MixRGB">The share of the time after which it is as solid as it will be.</param>
    public Sequence ChangeAlphaFade(float Duration, float StartValue, float EndValue, bool AutoKill, float MixRGB) =>
        Fader.ChangeAlphaFade(Duration, StartValue, EndValue, AutoKill, MixRGB);

    public Sequence ChangeRGBFade(float Duration, float StartValue, float EndValue, bool AutoKill) =>
        Fader.ChangeRGBFade(Duration, StartValue, EndValue, AutoKill);

    public void SetTimeScale(float mTimeScale) => skanime.TimeScale = mTimeScale;

    /// <summary>Of the whole drawing, as it was drawn.</summary>
    public Vector2 MeshSize() => Skeleton.Of(skanime.Skeleton)?.Box.Size ?? Vector2.Zero;

    protected virtual void OnSpineEvent(PuppetEntry entry, PuppetEvent told)
    {
    }

    private AlphaForAnimObj Fader => Get<AlphaForAnimObj>() ?? Node.Add<AlphaForAnimObj>(fader => fader.animSkanime = skanime);
}

/// <summary>Any moving picture, for templates that need no more.</summary>
public sealed class GA_Common : SpineBase;

/// <summary>What stands in the mist when it has swallowed everything else.</summary>
public sealed class GA_bg_honden_corvanth : SpineBase;
