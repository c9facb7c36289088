using System.Numerics;

namespace Engine;

/// <summary>A finger on the screen; the left mouse button is finger 0. It exists only while it is down.</summary>
public sealed class Pointer(int id)
{
    public int Id { get; } = id;

    /// <summary>In design units from the middle of the screen.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 Start { get; internal set; }

    /// <summary>Way since the frame before.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>What lay under it when it went down; null over nothing.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>It has moved so far that this is a drag; on release there is no click.</summary>
    public bool IsDragging { get; internal set; }
}

// Components take part by implementing these. An event goes to the nearest node, from the one that was hit upwards, that has a listener for it.
// On release the order is up, click, leave. All listeners of one event are collected before the first runs.

public interface IPointerDown
{
    void OnPointerDown(Pointer pointer);
}

public interface IPointerUp
{
    void OnPointerUp(Pointer pointer);
}

public interface IPointerClick
{
    void OnPointerClick(Pointer pointer);
}

public interface IPointerEnter
{
    void OnPointerEnter(Pointer pointer);
}

public interface IPointerLeave
{
    void OnPointerLeave(Pointer pointer);
}

public interface IDrag
{
    void OnDragBegin(Pointer pointer);

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer);
}

public interface IWheel
{
    /// <summary>Turns of the wheel; up is positive.</summary>
    void OnWheel(float turns);
}
