using System.Numerics;

namespace Game.Ui;

/// <summary>Glides to a place, ever slower, and tells when it is there.</summary>
public sealed class MoveToTarget : Component
{
    private const float default_speed = 3f;
    private const float default_arrival_threshold = 0.08f;
    private const float StepSeconds = 0.02f;

    public float arrivalThreshold = default_arrival_threshold;

    /// <summary>In each frame it covers a fiftieth of this share of what is left.</summary>
    public float speed = default_speed;

    private Vector2 destination;
    private bool inMotion;

    /// <summary>A yes ends the component.</summary>
    public Func<MoveToTarget, bool> OnArrival { get; set; } = _ => true;

    public static MoveToTarget Go(Node node, Vector2 destination, float arrivalThreshold, float speed)
    {
        MoveToTarget glide = node.GetOrAdd<MoveToTarget>();
        glide.arrivalThreshold = arrivalThreshold;
        glide.speed = speed;
        glide.Go(destination);
        return glide;
    }

    /// <summary>Who is there already does not move, and tells nothing.</summary>
    public void Go(Vector2 to)
    {
        if (Vector2.Distance(Node.WorldPosition, to) <= arrivalThreshold)
            return;
        destination = to;
        inMotion = true;
    }

    public void Go() => Go(destination);

    public void Wait() => inMotion = false;

    protected override void OnUpdate(float delta)
    {
        if (!inMotion)
            return;
        Node.WorldPosition = Vector2.Lerp(Node.WorldPosition, destination, Math.Clamp(speed * StepSeconds, 0f, 1f));
        if (Vector2.Distance(Node.WorldPosition, destination) >= arrivalThreshold)
            return;
        Node.WorldPosition = destination;
        inMotion = false;
        if (OnArrival(this))
            Destroy();
    }
}
