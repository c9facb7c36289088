using System.Numerics;

namespace Game.Ui;

/// <summary>Moves its node to a position, slowing down on the way, and calls back when it has arrived.</summary>
public sealed partial class MoveToTarget : Component
{
    private const float UsualSpeed = 3f;
    private const float UsualThreshold = 0.08f;
    private const float StepSeconds = 0.02f;

    public float arrivalThreshold = UsualThreshold;

    /// <summary>In each frame it covers this many fiftieths of the remaining distance.</summary>
    public float speed = UsualSpeed;

    private Vector2 _destination;
    private bool _isMoving;

    /// <summary>Called on arrival. If it returns true, the component is removed.</summary>
    public Func<MoveToTarget, bool> OnArrival { get; set; } = _ => true;

    public static MoveToTarget Go(Node node, Vector2 destination, float arrivalThreshold, float speed)
    {
        MoveToTarget glide = node.GetOrAdd<MoveToTarget>();
        glide.arrivalThreshold = arrivalThreshold;
        glide.speed = speed;
        glide.Go(destination);
        return glide;
    }

    /// <summary>If it is already there, it neither moves nor calls back.</summary>
    public void Go(Vector2 to)
    {
        if (Vector2.Distance(Node.WorldPosition, to) <= arrivalThreshold)
            return;
        _destination = to;
        _isMoving = true;
    }

    protected override void OnUpdate(float delta)
    {
        if (!_isMoving)
            return;
        Node.WorldPosition = Vector2.Lerp(Node.WorldPosition, _destination, Math.Clamp(speed * StepSeconds, 0f, 1f));
        if (Vector2.Distance(Node.WorldPosition, _destination) >= arrivalThreshold)
            return;
        Node.WorldPosition = _destination;
        _isMoving = false;
        if (OnArrival(this))
            Destroy();
    }
}
