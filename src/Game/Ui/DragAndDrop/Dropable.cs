using System.Numerics;

namespace Game.Ui;

/// <summary>If it is dropped over a free <see cref="Dropzone"/>, it glides into it; anywhere else, it glides back.</summary>
public sealed class Dropable : Component
{
    private const float Speed = 3f;

    public float autoMoveArrivalThreshold = 0.05f;

    /// <summary>The node whose rectangle is compared with the zones. Null: its own.</summary>
    public Node? _collider;

    private readonly List<Dropzone> _zones = [];
    private Draggable _dragging = null!;

    public Action<Dropable>? OnDropComplete { get; set; }

    public Action<Dropable>? OnReturnComplete { get; set; }

    /// <summary>Called when it is dropped over a free zone. If it returns false, it stays where it was dropped.</summary>
    public Func<Dropable, bool> OnDropAccepted { get; set; } = _ => true;

    /// <summary>Called when it is dropped elsewhere. If it returns false, it stays there.</summary>
    public Func<Dropable, bool> OnDropRejected { get; set; } = _ => true;

    /// <summary>The last free zone over which it was dropped.</summary>
    public Dropzone? TargetDropzone { get; private set; }

    public void OnDragStop()
    {
        if (_zones.Find(zone => zone.Exists() && zone.CanDrop(_collider!)) is { } found)
        {
            if (TargetDropzone.Exists())
                TargetDropzone.Lift();
            TargetDropzone = found;
            if (OnDropAccepted(this))
                GlideTo(found.Node.WorldPosition, FinishDrop);
        }
        else if (OnDropRejected(this))
        {
            GlideTo(_dragging.OriginalPos, FinishReturn);
        }
    }

    public bool FinishDrop()
    {
        TargetDropzone!.Drop(this);
        _dragging.SetOriginalPos(TargetDropzone.Node.WorldPosition);
        OnDropComplete?.Invoke(this);
        return true;
    }

    public bool FinishReturn()
    {
        OnReturnComplete?.Invoke(this);
        return true;
    }

    protected override void OnStart()
    {
        _collider ??= Node;
        _dragging = Get<Draggable>()!;
        _dragging.OnDragStop = _ => OnDragStop();
        _zones.AddRange(Tree.All<Dropzone>());
    }

    private void GlideTo(Vector2 place, Func<bool> arrived) =>
        MoveToTarget.Go(Node, place, autoMoveArrivalThreshold, Speed).OnArrival = _ => arrived();
}
