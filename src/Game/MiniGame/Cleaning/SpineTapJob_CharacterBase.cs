using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>Somebody who cleans: which clip he plays for what he does. He stands beside his own place, always on the side from which he came.</summary>
public abstract class SpineTapJob_CharacterBase : ExtendedBehaviour
{
    /// <summary>His drawing's lower edge is so far below his place.</summary>
    private const float Below = -279f;

    private const float FromLeft = -262f;
    private const float FromRight = -142f;
    private const float GlidePerSecond = 10f;

    private float _side = (FromLeft + FromRight) / 2f;
    private bool _isMirrored;

    public Puppet? Spine_SkAnimation { get; set; }

    /// <summary>What is swept flies there.</summary>
    internal abstract string BucketBone { get; }

    /// <summary>What is swept can land there; empty for who has no such head.</summary>
    internal virtual string HeadBone => "";

    /// <summary>He goes to the right.</summary>
    protected bool GoesRight { get; private set; } = true;

    /// <summary>Shows him at work, or puts him away.</summary>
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

    /// <summary>The spring has run down.</summary>
    public virtual void Move_EnergyZero()
    {
    }

    /// <summary>Sweeps a piece of this name.</summary>
    public abstract PuppetEntry? Clean_PlayFront(string trashRarity, float timeScale, float mixDuration);

    internal Vector2 PlaceOf(string bone) => Spine_SkAnimation?.PlaceOf(bone).Position ?? Node.WorldPosition;

    /// <summary>True when he stood turned over: then the next clip cannot grow out of the one before.</summary>
    protected bool Turn(Vector2 from, Vector2 to)
    {
        GoesRight = to.X > from.X;
        _side = GoesRight ? FromLeft : FromRight;
        bool wasMirrored = _isMirrored;
        Mirror(false);                                  // clips that walk know their side
        return wasMirrored;
    }

    /// <summary>Clips that sweep are drawn to the right.</summary>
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
