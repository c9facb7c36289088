namespace Game.Ui;

/// <summary>A place where one object can be dropped, or several.</summary>
public sealed class Dropzone : Component
{
    public bool isOneTarget = true;

    private Dropable? _ref;

    public Action<Dropzone>? OnDrop { get; set; }

    public Action<Dropzone>? OnLift { get; set; }

    public bool IsFull => isOneTarget && _ref.Exists();

    private Rect Bounds => Node.Rect.Transform(Node.ToWorld);

    /// <summary>True if an object with this rectangle can be dropped here.</summary>
    public bool CanDrop(Node collider) =>
        IsLive && !IsFull && (Bounds.Overlaps(collider.Rect.Transform(collider.ToWorld)) || Bounds.Contains(collider.WorldPosition));

    public void Drop(Dropable thing)
    {
        _ref = thing;
        OnDrop?.Invoke(this);
    }

    public void Lift()
    {
        _ref = null;
        OnLift?.Invoke(this);
    }
}
