using System.Numerics;

namespace Engine;

/// <summary>A finger on the screen; the left mouse button is finger 0. It exists only while it is down, so nothing is entered by hovering.</summary>
public sealed class Pointer(int id)
{
    private readonly List<Node> _entered = [];
    private int _closings = Taps.Closings;
    private Node? _over;
    private Node? _target;
    private IDrag[] _dragListeners = [];
    private float _dragThreshold;
    private bool _hasMoved;

    public int Id { get; } = id;

    /// <summary>In design units from the middle of the screen.</summary>
    public Vector2 Position { get; private set; }

    public Vector2 Start { get; private set; }

    /// <summary>The last movement.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>What lay under it when it went down; null over nothing.</summary>
    public Node? Pressed { get; private set; }

    /// <summary>It drags something, so its release is no click.</summary>
    public bool IsDragging => _dragListeners.Length > 0;

    /// <summary>Taps were switched off since it went down, if only for a moment, or it was meant for something else. Its release is no click.</summary>
    public bool IsCutOff => _closings != Taps.Closings;

    internal void Press(Vector2 point, Node? hit)
    {
        Position = Start = point;
        Pressed = hit;
        _target = Listeners.TargetOf(hit);
        _dragThreshold = Listeners.Nearest<IDrag>(hit)?.Get<IDrag>()?.DragThreshold ?? IDrag.TapTolerance;
        IPointerDown[] downs = Listeners.On<IPointerDown>(_target);
        ComeOver(hit);
        Listeners.Notify(downs, this, static (listener, pointer) => listener.OnPointerDown(pointer));
    }

    internal void Move(Vector2 point, Node? hit)
    {
        Delta = point - Position;
        Position = point;
        if (!_hasMoved && Vector2.Distance(point, Start) > _dragThreshold)
        {
            _hasMoved = true;
            BeginDrag();
        }
        Listeners.Notify(_dragListeners, this, static (listener, pointer) => listener.OnDrag(pointer));
        ComeOver(hit);
    }

    internal void CutOff() => _closings = -1;

    /// <summary>
    /// Enters what is under it now, and leaves the rest. Also called for points between two that were reported, and once per frame, since things can move under
    /// a resting finger.
    /// </summary>
    internal void ComeOver(Node? hit)
    {
        if (hit == _over)
            return;
        _over = hit;
        for (int i = 0; i < _entered.Count; i++)
        {
            Node left = _entered[i];
            if (hit?.IsInside(left) == true)
                continue;
            _entered.RemoveAt(i--);
            Listeners.Notify(Listeners.On<IPointerLeave>(left), this, static (listener, pointer) => listener.OnPointerLeave(pointer));
        }
        for (Node? node = hit; node.Exists(); node = node.Parent)
        {
            if (_entered.Contains(node))
                continue;
            _entered.Add(node);
            Listeners.Notify(Listeners.On<IPointerEnter>(node), this, static (listener, pointer) => listener.OnPointerEnter(pointer));
        }
    }

    internal void Release(Node? hit)
    {
        bool isClick = !IsDragging && !IsCutOff && Listeners.TargetOf(hit) == _target;
        IPointerClick[] clicks = isClick ? Listeners.On<IPointerClick>(_target) : [];
        EndPress();
        Listeners.Notify(clicks, this, static (listener, pointer) => listener.OnPointerClick(pointer));
        Leave();
    }

    /// <summary>Cancels the press: there is no click, but whatever was pressed, entered or dragged is released.</summary>
    internal void Leave()
    {
        EndPress();
        IDrag[] listeners = _dragListeners;
        _dragListeners = [];
        Listeners.Notify(listeners, this, static (listener, pointer) => listener.OnDragEnd(pointer));
        ComeOver(null);
    }

    private void BeginDrag()
    {
        Node? node = Listeners.Nearest<IDrag>(Pressed);
        if (node is null)
            return;
        _dragListeners = Listeners.On<IDrag>(node);
        if (node != _target)
            EndPress();
        Listeners.Notify(_dragListeners, this, static (listener, pointer) => listener.OnDragBegin(pointer));
    }

    private void EndPress()
    {
        IPointerUp[] ups = Listeners.On<IPointerUp>(_target);
        _target = null;
        Listeners.Notify(ups, this, static (listener, pointer) => listener.OnPointerUp(pointer));
    }
}
