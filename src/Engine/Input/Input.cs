using System.Numerics;

namespace Engine;

/// <summary>
/// What the player does with fingers, wheel and keys. The window and the plays report it at any time; it takes effect in the input step of
/// the next frame, in the order in which it came.
/// </summary>
public sealed class Input
{
    /// <summary>Further than this a press becomes a drag, in design units.</summary>
    private const float DragFrom = 20f;

    private const float LongPressSeconds = 0.6f;

    private readonly Queue<Action> _reported = new();
    private readonly Dictionary<int, Pointer> _pointers = [];
    private readonly HashSet<string> _held = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _pressed = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _released = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<Graphic> _hits = [];
    private readonly List<Node> _over = [];

    /// <summary>A finger goes down at a point in design units from the screen's middle.</summary>
    public static void Press(int id, Vector2 point) => Here._reported.Enqueue(() => Here.Down(id, point));

    public static void Move(int id, Vector2 point) => Here._reported.Enqueue(() => Here.MoveTo(id, point));

    public static void Release(int id) => Here._reported.Enqueue(() => Here.Up(id));

    public static void Wheel(Vector2 point, float turns) => Here._reported.Enqueue(() => Here.Turn(point, turns));

    public static void Key(string name, bool isDown) => Here._reported.Enqueue(() => Here.SetKey(name, isDown));

    /// <summary>The key has gone down in this frame.</summary>
    public static bool KeyDown(string name) => Here._pressed.Contains(name);

    public static bool KeyUp(string name) => Here._released.Contains(name);

    public static bool KeyHeld(string name) => Here._held.Contains(name);

    /// <summary>What a tap on this point would meet: the nearest thing that stops taps.</summary>
    public static Node? At(Vector2 point) => Here.Hit(point);

    private static Input Here => World.Current.Input;

    internal void Step()
    {
        _pressed.Clear();
        _released.Clear();
        if (!Taps.Enabled)
            DropAll();
        for (int i = _reported.Count; i > 0; i--)
            _reported.Dequeue()();
        foreach (Pointer pointer in _pointers.Values)
            Hold(pointer);
    }

    /// <summary>Nothing under the fingers is there any more.</summary>
    internal void Forget() => _pointers.Clear();

    private static T? Nearest<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
        {
            if (Listeners<T>(node).Count > 0)
                return Listeners<T>(node)[0];
        }
        return null;
    }

    private static List<T> Listeners<T>(Node node) where T : class
    {
        var listeners = new List<T>();
        foreach (Component component in node.Components)
        {
            if (component is T listener && component.IsLive)
                listeners.Add(listener);
        }
        return listeners;
    }

    /// <summary>Tells the nearest node that listens, and answers it.</summary>
    private static Node? Tell<T>(Node? node, Action<T> call) where T : class
    {
        for (; node is not null; node = node.Parent)
        {
            List<T> listeners = Listeners<T>(node);
            if (listeners.Count == 0)
                continue;
            Node listening = node;
            foreach (T listener in listeners)
                Guard(() => call(listener), listening);
            return listening;
        }
        return null;
    }

    private static void Guard(Action call, Node node)
    {
        try
        {
            call();
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"A tap on {node.Path}");
        }
    }

    /// <summary>In the order of drawing, from the front; things in the world by their depth.</summary>
    private Node? Hit(Vector2 point)
    {
        _hits.Clear();
        World.Current.Renderer.FindAt(point, _hits);
        if (_hits.Count == 0)
            return null;
        Node nearest = _hits[0].Node;
        if (nearest.GetAbove<Canvas>() is not null)
            return nearest;
        foreach (Graphic hit in _hits)
        {
            if (hit.Node.Depth < nearest.Depth && hit.Node.GetAbove<Canvas>() is null)
                nearest = hit.Node;
        }
        return nearest;
    }

    private void Down(int id, Vector2 point)
    {
        if (!Taps.Enabled || _pointers.ContainsKey(id))
            return;
        var pointer = new Pointer(id) { Position = point, Start = point, Pressed = Hit(point) };
        _pointers.Add(id, pointer);
        EnterAndLeave(pointer, pointer.Pressed);
        Tell<IPointerDown>(pointer.Pressed, listener => listener.OnPointerDown(pointer));
    }

    private void MoveTo(int id, Vector2 point)
    {
        if (!Taps.Enabled || !_pointers.TryGetValue(id, out Pointer? pointer) || point == pointer.Position)
            return;
        pointer.Delta = point - pointer.Position;
        pointer.Position = point;
        if (!pointer.IsDragging && !pointer.IsUsed && Vector2.Distance(point, pointer.Start) > DragFrom && pointer.Pressed.Exists())
            BeginDrag(pointer);
        if (pointer.Drag is { } drag)
            Guard(() => drag.OnDrag(pointer), pointer.Pressed!);
        EnterAndLeave(pointer, Hit(point));
    }

    /// <summary>A list that is pulled takes the finger away from the button under it.</summary>
    private static void BeginDrag(Pointer pointer)
    {
        if (Nearest<IDrag>(pointer.Pressed) is not { } drag)
            return;
        pointer.Drag = drag;
        pointer.IsUsed = true;
        Tell<IPointerUp>(pointer.Pressed, listener => listener.OnPointerUp(pointer));
        Guard(() => drag.OnDragBegin(pointer), pointer.Pressed!);
    }

    private void Up(int id)
    {
        if (!_pointers.Remove(id, out Pointer? pointer))
            return;
        if (!Taps.Enabled)
        {
            Drop(pointer);
            return;
        }
        Node? hit = Hit(pointer.Position);
        if (pointer.Drag is { } drag)
            Guard(() => drag.OnDragEnd(pointer), pointer.Pressed!);
        else if (pointer.Pressed.Exists())
            Tell<IPointerUp>(pointer.Pressed, listener => listener.OnPointerUp(pointer));
        if (!pointer.IsUsed && pointer.Pressed.Exists() && hit.Exists() && Nearest<IPointerClick>(pointer.Pressed) is { } clicked && clicked == Nearest<IPointerClick>(hit))
            Tell<IPointerClick>(pointer.Pressed, listener => listener.OnPointerClick(pointer));
        EnterAndLeave(pointer, null);
    }

    private void Turn(Vector2 point, float turns)
    {
        if (Taps.Enabled)
            Tell<IWheel>(Hit(point), listener => listener.OnWheel(turns));
    }

    private void SetKey(string name, bool isDown)
    {
        if (isDown && _held.Add(name))
            _pressed.Add(name);
        else if (!isDown && _held.Remove(name))
            _released.Add(name);
    }

    private static void Hold(Pointer pointer)
    {
        if (pointer.IsUsed || !pointer.Pressed.Exists())
            return;
        float before = pointer.HeldSeconds;
        pointer.HeldSeconds += Clock.UnscaledDelta;
        if (before < LongPressSeconds && pointer.HeldSeconds >= LongPressSeconds)
            pointer.IsUsed = Tell<ILongPress>(pointer.Pressed, listener => listener.OnLongPress(pointer)) is not null;
    }

    private void DropAll()
    {
        if (_pointers.Count == 0)
            return;
        Pointer[] dropped = [.. _pointers.Values];
        _pointers.Clear();
        foreach (Pointer pointer in dropped)
            Drop(pointer);
    }

    /// <summary>Taps were switched off under the finger: what it pressed is left, and no click comes.</summary>
    private void Drop(Pointer pointer)
    {
        if (pointer.Drag is { } drag && pointer.Pressed.Exists())
            Guard(() => drag.OnDragEnd(pointer), pointer.Pressed);
        EnterAndLeave(pointer, null);
    }

    private void EnterAndLeave(Pointer pointer, Node? hit)
    {
        _over.Clear();
        for (Node? node = hit; node is not null; node = node.Parent)
            _over.Add(node);
        foreach (Node left in pointer.Over.Except(_over).Where(node => node.Exists()).ToArray())
        {
            foreach (IPointerLeave listener in Listeners<IPointerLeave>(left))
                Guard(() => listener.OnPointerLeave(pointer), left);
        }
        Node[] entered = [.. _over.Except(pointer.Over)];
        pointer.Over.Clear();
        pointer.Over.AddRange(_over);
        foreach (Node node in entered)
        {
            foreach (IPointerEnter listener in Listeners<IPointerEnter>(node))
                Guard(() => listener.OnPointerEnter(pointer), node);
        }
    }
}
