using System.Numerics;

namespace Engine;

/// <summary>
/// The player's input. The window and the plays report it at any time; it is processed in order, in the input step of the next frame. After a release, the
/// rest waits for another frame: if several taps have queued up during a hitch, the second one hits what the first has opened, not the same
/// button again. Points are in design units from the centre of the screen.
/// </summary>
public sealed class Input
{
    /// <summary>Half as wide as the smallest thing that a finger may sweep over, in design units.</summary>
    private const float LongestStep = 60f;

    // Between the two clicks of a double click. Most take less than 0.35 s, and somebody who has read a short line soon clicks again. What the first click has
    // opened ignores him for longer, since he has hardly seen it yet
    private const double DoubleClickSeconds = 0.4;
    private const double OpeningSeconds = 0.5;

    /// <summary>The pause within a double click is shorter than this share of the pause before it. Between quick, even taps it is longer.</summary>
    private const double SoonerShare = 0.6;

    private const float DoubleClickDistance = 20f;

    internal const char LineEnd = '\n';

    private readonly Queue<Report> _reports = new();
    private readonly List<Pointer> _pointers = [];
    private readonly HashSet<string> _held = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _pressed = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _released = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<Graphic> _hits = [];
    private readonly WheelTurn _wheel = new();
    private Node? _wheelTarget;
    private TextField? _focusedField;
    private Vector2? _touch;
    private Vector2? _freeMouse;
    private string _typed = "";
    private (double Time, double Pause, Vector2 Point, Node? Target) _lastClick = (double.NegativeInfinity, double.PositiveInfinity, default, null);
    private bool _isSecondClick;

    private enum Kind
    {
        Press,
        Move,
        Release,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
    }

    private static Input Here => World.Current.Input;

    public static void Press(int id, Vector2 point) => Here._reports.Enqueue(new Report(Kind.Press, id, point));

    public static void Move(int id, Vector2 point) => Here._reports.Enqueue(new Report(Kind.Move, id, point));

    public static void Release(int id) => Here._reports.Enqueue(new Report(Kind.Release, id));

    /// <summary>Turns of the wheel; up is positive.</summary>
    public static void Wheel(Vector2 point, float turns) => Here._reports.Enqueue(new Report(Kind.Wheel, Point: point, Turns: turns));

    public static void Key(string name, bool isDown) => Here._reports.Enqueue(new Report(isDown ? Kind.KeyDown : Kind.KeyUp, Key: name));

    /// <summary>The mouse has moved, whether something is pressed or not; null: it has left the window.</summary>
    public static void Hover(Vector2? point) => Here._freeMouse = point;

    /// <summary>Typed text; "\b" deletes the last character.</summary>
    public static void Type(string letters) => Here._reports.Enqueue(new Report(Kind.Text, Key: letters));

    /// <summary>The key went down in this frame. Keys also work while taps are off. Escape is the back key.</summary>
    public static bool KeyDown(string name) => Here._pressed.Contains(name);

    /// <summary>The key went up in this frame.</summary>
    public static bool KeyUp(string name) => Here._released.Contains(name);

    public static bool KeyHeld(string name) => Here._held.Contains(name);

    /// <summary>What was typed in this frame. Enter is a <see cref="LineEnd"/> while a text field has the focus.</summary>
    public static string Typed => Here._typed;

    /// <summary>The text field that has the keyboard focus. Until it loses that, letter keys, Space and Enter go to it alone.</summary>
    internal static TextField? FocusedField { get => Here._focusedField; set => Here._focusedField = value; }

    public static bool IsWriting => Here._focusedField is not null;

    /// <summary>Where the first finger went down in this frame, also while taps are off; null when it did not.</summary>
    public static Vector2? Touch => Here._touch;

    /// <summary>Where the mouse is; null when there is none, or nobody has moved it yet.</summary>
    public static Vector2? FreeMouse => Here._freeMouse;

    /// <summary>What a tap at this point would hit; null for nothing.</summary>
    public static Node? At(Vector2 point) => Here.Hit(point);

    /// <summary>
    /// Whether the click that is being handled is the second one of a double click: at the same place, and soon after the first. Many players double-click
    /// everything, so it must not undo what the first one has done. Things that the first one has opened or uncovered at this place do not get it,
    /// except for buttons with <see cref="Button.TakesSecondClick"/>.
    /// </summary>
    public static bool IsSecondClick => Here._isSecondClick;

    internal void Step()
    {
        _touch = null;
        _typed = "";
        _pressed.Clear();
        _released.Clear();
        for (int i = _pointers.Count - 1; i >= 0; i--)
        {
            if (_pointers[i].IsCutOff)
                Drop(i);
        }
        bool isClick = false;
        for (int i = _reports.Count; i > 0 && !isClick; i--)
        {
            Report report = _reports.Dequeue();
            isClick = report.Kind == Kind.Release;
            Take(report);
        }
        for (int i = _pointers.Count - 1; i >= 0; i--)
            _pointers[i].ComeOver(Hit(_pointers[i].Position));
    }

    /// <summary>Cancels all presses.</summary>
    internal void DropAll()
    {
        for (int i = _pointers.Count - 1; i >= 0; i--)
            Drop(i);
    }

    private void Drop(int index)
    {
        Pointer pointer = _pointers[index];
        _pointers.RemoveAt(index);
        pointer.Leave();
    }

    private void Take(in Report report)
    {
        switch (report.Kind)
        {
            case Kind.KeyDown when _focusedField is not null && IsKey(report.Key, "Enter"):
                _typed += LineEnd;
                break;
            case Kind.KeyDown when _focusedField is not null && (report.Key.Length == 1 || IsKey(report.Key, "Space")):
                break;                                  // its character arrives as text
            case Kind.KeyDown when _held.Add(report.Key):
                _pressed.Add(report.Key);
                break;
            case Kind.KeyUp when _held.Remove(report.Key):
                _released.Add(report.Key);
                break;
            case Kind.Text:
                _typed += report.Key;
                break;
            case Kind.Wheel:
                _wheel.Add(report.Turns);
                if (Taps.Enabled)
                    TurnWheel(report, _wheel.TakeNew());
                break;
            case Kind.Press or Kind.Move or Kind.Release:
                TakeFinger(report);
                break;
        }
    }

    /// <summary>A turn belongs to what it began over: the rest of a swipe does not scroll what the swipe has opened.</summary>
    private void TurnWheel(in Report report, bool isNew)
    {
        if (isNew)
            _wheelTarget = Listeners.WheelOver(Hit(report.Point));
        Listeners.Notify(Listeners.On<IWheel>(_wheelTarget), (report.Turns, isNew), static (listener, turn) => listener.OnWheel(turn.Turns, turn.isNew));
    }

    private static bool IsKey(string key, string name) => key.Equals(name, StringComparison.OrdinalIgnoreCase);

    private void TakeFinger(in Report report)
    {
        int id = report.Id;
        if (report.Kind == Kind.Press && id == 0)
            _touch = report.Point;
        int index = _pointers.FindIndex(pointer => pointer.Id == id);
        if (index >= 0 && _pointers[index].IsCutOff)
        {
            Drop(index);
        }
        else if (index >= 0 && report.Kind == Kind.Move)
        {
            PassOver(_pointers[index], report.Point);
            _pointers[index].Move(report.Point, Hit(report.Point));
        }
        else if (index >= 0 && report.Kind == Kind.Release)
        {
            Pointer pointer = _pointers[index];
            _pointers.RemoveAt(index);
            Node? hit = Hit(pointer.Position);
            Node? target = Listeners.TargetOf(hit);
            Node? first = _lastClick.Target;
            _isSecondClick = !pointer.IsDragging && EndsDoubleClick(pointer.Position, target);
            if (_isSecondClick && first is not null && first != target && target?.Get<Button>() is not { TakesSecondClick: true })
                pointer.CutOff();
            pointer.Release(hit);
            _isSecondClick = false;
        }
        else if (index < 0 && report.Kind == Kind.Press && Taps.Enabled)
        {
            var pointer = new Pointer(id);
            _pointers.Add(pointer);
            pointer.Press(report.Point, Hit(report.Point));
        }
    }

    /// <summary>
    /// The second click of a double click comes much sooner than the first one did. Somebody who taps quickly and evenly, to leaf through pages that he knows,
    /// loses only his second tap.
    /// </summary>
    private bool EndsDoubleClick(Vector2 point, Node? target)
    {
        bool isHere = Vector2.Distance(point, _lastClick.Point) < DoubleClickDistance;
        double pause = isHere ? Clock.UnscaledTime - _lastClick.Time : double.PositiveInfinity;
        bool isSecond = pause < (target == _lastClick.Target ? DoubleClickSeconds : OpeningSeconds) && pause < _lastClick.Pause * SoonerShare;
        _lastClick = (Clock.UnscaledTime, pause, point, target);
        return isSecond;
    }

    /// <summary>A fast finger is reported at a few points only, but has touched everything between them, unless it drags something.</summary>
    private void PassOver(Pointer pointer, Vector2 goal)
    {
        if (Listeners.Nearest<IDrag>(pointer.Pressed) is not null)
            return;
        Vector2 start = pointer.Position;
        int steps = (int)(Vector2.Distance(start, goal) / LongestStep);
        for (int i = 1; i <= steps && !pointer.IsCutOff; i++)
            pointer.ComeOver(Hit(Vector2.Lerp(start, goal, i / (steps + 1f))));
    }

    /// <summary>The front-most thing that catches taps, as last drawn. Of areas that overlap, the one with the least depth.</summary>
    private Node? Hit(Vector2 point)
    {
        _hits.Clear();
        World.Current.Renderer.FindAt(point, _hits);
        if (_hits.Count == 0)
            return null;
        Node nearest = _hits[0].Node;
        for (int i = 0; i < _hits.Count && _hits[i] is TapArea area; i++)
        {
            if (area.Node.Depth < nearest.Depth)
                nearest = area.Node;
        }
        return nearest;
    }

    private readonly record struct Report(Kind Kind, int Id = 0, Vector2 Point = default, float Turns = 0f, string Key = "");
}
