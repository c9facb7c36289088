using System.Numerics;

namespace Engine;

/// <summary>A finger on the screen; the left mouse button is finger 0. It exists only while it is down.</summary>
public sealed class Pointer(int id)
{
    public int Id { get; } = id;

    /// <summary>In design units from the middle of the screen.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 Start { get; internal set; }

    /// <summary>Way since it was last told.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>What lay under it when it went down; null over nothing.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>It has moved so far that this is a drag; on release there is no click.</summary>
    public bool IsDragging => Drag is not null;

    internal IDrag? Drag { get; set; }

    internal float HeldSeconds { get; set; }

    /// <summary>Something was moved or held by it, so its release is no click.</summary>
    internal bool IsUsed { get; set; }

    /// <summary>The nodes that it has entered, the innermost first.</summary>
    internal List<Node> Over { get; } = [];
}

// Components take part by implementing these. An event goes to the nearest node, from the one that was hit upwards, that has a listener for it;
// enter and leave go to all of them. A press is enter and down, a release is up, click and leave. All listeners of one event are collected
// before the first runs.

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

/// <summary>The finger has rested on one place for a while. Its release is then no click.</summary>
public interface ILongPress
{
    void OnLongPress(Pointer pointer);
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
