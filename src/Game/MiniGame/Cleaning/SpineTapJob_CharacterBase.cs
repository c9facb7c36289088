using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>Somebody who cleans: selects his clips. He stands beside his target, always on the side from which he came.</summary>
public abstract class SpineTapJob_CharacterBase : ExtendedBehaviour
{
    /// <summary>The lower edge of his drawing, relative to his position.</summary>
    private const float Below = -279f;

    private const float FromLeft = -262f;
    private const float FromRight = -142f;
    private const float GlidePerSecond = 10f;

    private float _side = (FromLeft + FromRight) / 2f;
    private bool _isMirrored;

    public Puppet? Spine_SkAnimation { get; set; }

    /// <summary>The bone to which swept dirt flies.</summary>
    internal abstract string BucketBone { get; }

    /// <summary>The bone on which swept dirt can land; empty for none.</summary>
    internal virtual string HeadBone => "";

    /// <summary>True if he faces right.</summary>
    protected bool GoesRight { get; private set; } = true;

    /// <summary>Shows or hides him.</summary>
    public void EnableTarget(bool enable)
    {
        if (Spine_SkAnimation is null)
            return;
        if (enable)
            Move_Start();
        else
            Move_Stop();
        Spine_SkAnimation.Node.Active = enable;
    }

    public abstract void Move_PlayFront(Vector2 fromPosition, Vector2 toPosition, bool isRun);

    public abstract void Move_Start();

    public abstract void Move_Stop();

    /// <summary>Called when the spring has run down.</summary>
    public virtual void Move_EnergyZero()
    {
    }

    /// <summary>Plays the clip for sweeping a piece of this kind.</summary>
    public abstract PuppetEntry? Clean_PlayFront(string trashRarity, float timeScale, float mixDuration);

    internal Vector2 PlaceOf(string bone) => Spine_SkAnimation?.PlaceOf(bone).Position ?? Node.WorldPosition;

    /// <summary>Turns him in his direction. Returns true if he was mirrored: then the next clip cannot blend with the last one.</summary>
    protected bool Turn(Vector2 from, Vector2 to)
    {
        GoesRight = to.X > from.X;
        _side = GoesRight ? FromLeft : FromRight;
        bool wasMirrored = _isMirrored;
        Mirror(false);                                  // walking clips have a version for each side
        return wasMirrored;
    }

    /// <summary>The sweeping clips face right; this mirrors them.</summary>
    protected void Mirror(bool isMirrored)
    {
        _isMirrored = isMirrored;
        if (Spine_SkAnimation is { Node: var node })
            node.Scale = new Vector2(isMirrored ? -MathF.Abs(node.Scale.X) : MathF.Abs(node.Scale.X), node.Scale.Y);
    }

    protected override void OnUpdate(float delta)
    {
        Vector2 place = Node.LocalPosition;
        Node.LocalPosition = new Vector2(float.Lerp(place.X, _side, MathF.Min(1f, delta * GlidePerSecond)), Below);
    }
}
