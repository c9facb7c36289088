namespace Game.Story;

/// <summary>An animated picture that is not a cut-scene: something alive in a place, or an effect.</summary>
public partial class SpineBase : Component
{
    public Puppet skanime = null!;                      // set by the template

    /// <summary>Plays an animation. Its events go to <see cref="OnSpineEvent"/>, and to the given handler.</summary>
    public void SetSpineAnimation(int mTrackIndex, string mAnimationName, bool mloop, Action<PuppetEntry, PuppetEvent>? mTrackEntryEventDelegate = null)
    {
        if (skanime.Play(mAnimationName, mTrackIndex, mloop) is not { } entry)
            return;
        entry.EventFired += OnSpineEvent;
        entry.EventFired += mTrackEntryEventDelegate;
    }

    /// <summary>Names of layers that do not exist are ignored.</summary>
    public void ChangeLayer(string mLayerName, string mSortingLayerName, int mSortingOrder)
    {
        if (Enum.TryParse(mLayerName, out Layer layer))
            skanime.Node.Layer = layer;
        if (Enum.TryParse(mSortingLayerName, out SortingLayer sortingLayer))
            skanime.SortingLayer = sortingLayer;
        skanime.Order = mSortingOrder;
    }

    protected virtual void OnSpineEvent(PuppetEntry entry, PuppetEvent fired)
    {
    }
}

/// <summary>The backdrop that comes out of the mist in <see cref="GA_pre_corvanth"/>.</summary>
public sealed class GA_bg_honden_corvanth : SpineBase;
