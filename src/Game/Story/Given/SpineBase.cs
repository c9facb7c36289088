// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

using System.Numerics;

namespace Game.Story;

public partial class SpineBase
{
    /// <summary>What plays on the puppet's tracks is asked of the puppet itself.</summary>
    public Puppet animState => skanime;

    /// <summary>It goes when any of its clips has reached its end.</summary>
    public void SetAutoCompleteDestroy() => skanime.Completed += _ => Node.Destroy();

    public void SetTimeScale(float mTimeScale) => skanime.TimeScale = mTimeScale;

    /// <summary>Of the whole drawing, as it was drawn.</summary>
    public Vector2 MeshSize() => Skeleton.Of(skanime.Skeleton)?.Box.Size ?? Vector2.Zero;
}

/// <summary>Any moving picture, for templates that need no more.</summary>
public sealed class GA_Common : SpineBase;
