namespace Engine;

// Components get input by implementing these. A press belongs to one node: the nearest, from the one that was hit upwards, that listens for
// down, up or click. Only that node gets them. Enter and leave go to all nodes around the one that was hit, the other events to the nearest listener.
// Pressing sends enter and down; releasing sends up, click and leave. Who gets the click is decided before up is sent. Every down is followed by
// its up, even if taps are switched off in between.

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

/// <summary>The finger moves. When the press belongs to another node, this ends it: up comes at once, and no click.</summary>
public interface IDrag
{
    /// <summary>How far, in design units, a finger may move and still tap.</summary>
    const float TapTolerance = 20f;

    /// <summary>How far the finger must move to start a drag.</summary>
    float DragThreshold => TapTolerance;

    void OnDragBegin(Pointer pointer);

    void OnDrag(Pointer pointer);

    void OnDragEnd(Pointer pointer);
}

public interface IWheel
{
    /// <summary>If true, the wheel is passed on to what is around this.</summary>
    bool LeavesWheel => false;

    /// <param name="turns">Up is positive. A touchpad sends many small fractions.</param>
    /// <param name="isNew">True only for the first part of each turn or swipe, however long it runs on. Use it for single steps, such as the next line.</param>
    void OnWheel(float turns, bool isNew);
}

internal static class Listeners
{
    /// <summary>The node to which a press on this one belongs.</summary>
    public static Node? TargetOf(Node? hit) => Nearest(hit, static component => component is IPointerDown or IPointerUp or IPointerClick);

    public static Node? Nearest<T>(Node? hit) => Nearest(hit, static component => component is T);

    public static Node? WheelOver(Node? hit) => Nearest(hit, static component => component is IWheel { LeavesWheel: false });

    public static T[] On<T>(Node? node)
    {
        if (!node.Exists())
            return [];
        List<T>? found = null;
        foreach (Component component in node.Components)
        {
            if (component is T listener && component.IsLive)
                (found ??= []).Add(listener);
        }
        return found is null ? [] : [.. found];
    }

    public static void Notify<T, TEvent>(T[] listeners, TEvent args, Action<T, TEvent> call)
    {
        foreach (T listener in listeners)
        {
            try
            {
                call(listener, args);
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"{typeof(T).Name} of {listener}");
            }
        }
    }

    private static Node? Nearest(Node? node, Func<Component, bool> listens)
    {
        for (; node.Exists(); node = node.Parent)
        {
            foreach (Component component in node.Components)
            {
                if (component.IsLive && listens(component))
                    return node;
            }
        }
        return null;
    }
}
