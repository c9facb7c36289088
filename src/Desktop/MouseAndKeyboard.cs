using System.Numerics;
using Raylib_cs;

namespace Desktop;

/// <summary>Reports mouse and keyboard input to the game.</summary>
internal sealed class MouseAndKeyboard : IDisposable
{
    private const int LeftFinger = 0;

    /// <summary>The names by which the game and its plays know the keys.</summary>
    private static readonly (KeyboardKey Key, string Name)[] Keys =
    [
        (KeyboardKey.Escape, "Escape"),
        (KeyboardKey.Enter, "Enter"),
        (KeyboardKey.KpEnter, "Enter"),
        (KeyboardKey.Space, "Space"),
        (KeyboardKey.Left, "Left"),
        (KeyboardKey.Right, "Right"),
        (KeyboardKey.Up, "Up"),
        (KeyboardKey.Down, "Down"),
        (KeyboardKey.LeftControl, "Control"),
        (KeyboardKey.LeftShift, "Shift"),
        (KeyboardKey.M, "M"),
        (KeyboardKey.Tab, "Tab"),
        (KeyboardKey.F1, "F1"),
        (KeyboardKey.F9, "F9"),
        (KeyboardKey.F10, "F10"),
        (KeyboardKey.F11, "F11"),
    ];

    private readonly IClickCounter _clicks = IClickCounter.Create();
    private readonly ImeComposition _ime = new();
    private Vector2 _pointer;
    private Vector2? _freeMouse;
    private bool _hasEntered;
    private int _clicksToReport;

    /// <summary>Reports everything that has happened since the last call.</summary>
    public void Report()
    {
        Vector2 point = Screen.FromWindow(Raylib.GetMousePosition() * GameWindow.PixelsPerPoint);
        bool isPressed = Raylib.IsMouseButtonPressed(MouseButton.Left);
        if (isPressed)
            Input.Press(LeftFinger, point);
        else if (Raylib.IsMouseButtonDown(MouseButton.Left) && point != _pointer)
            Input.Move(LeftFinger, point);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            Input.Release(LeftFinger);
        ReportQuickClicks(point, isPressed);
        ReportFreeMouse(IsMouseInside() ? point : null);
        _pointer = point;
        if (Raylib.GetMouseWheelMove() is var turns and not 0f)
            Input.Wheel(point, turns);
        int letters = 0;
        for (; Raylib.GetCharPressed() is var letter and not 0; letters++)
            Input.Type(char.ConvertFromUtf32(letter));
        _ime.ReportCharacters(letters);
        if (Raylib.IsKeyPressedRepeat(KeyboardKey.Backspace) && !_ime.Consumes(isBackspace: true))
            Input.Type("\b");
        foreach ((KeyboardKey key, string name) in Keys)
        {
            if (Raylib.IsKeyReleased(key))
                Input.Key(name, isDown: false);
        }
        while (Raylib.GetKeyPressed() is var pressed and not 0)
            ReportKey((KeyboardKey)pressed);
    }

    public void Dispose() => _clicks.Dispose();

    /// <summary>A Mac does not report when the mouse enters the window for the first time.</summary>
    private bool IsMouseInside()
    {
        bool isInside = Raylib.IsCursorOnScreen();
        _hasEntered |= isInside;
        return isInside || (OperatingSystem.IsMacOS() && !_hasEntered);
    }

    /// <summary>Only when the mouse has moved: until then a play may be moving it.</summary>
    private void ReportFreeMouse(Vector2? point)
    {
        if (point != _freeMouse)
            Input.Hover(_freeMouse = point);
    }

    /// <summary>A click that was counted, but that Raylib has not reported by the next poll, was too short for it.</summary>
    private void ReportQuickClicks(Vector2 point, bool isPressed)
    {
        int counted = _clicks.Take();
        if (counted > 0 || isPressed)
        {
            _clicksToReport += counted - (isPressed ? 1 : 0);
            return;
        }
        for (; _clicksToReport > 0; _clicksToReport--)
        {
            Input.Press(LeftFinger, point);
            Input.Release(LeftFinger);
        }
        _clicksToReport = 0;
    }

    private void ReportKey(KeyboardKey pressed)
    {
        if (Input.IsWriting && IsLetter(pressed))
            _ime.ReportLetterKey();
        if (pressed is KeyboardKey.Enter or KeyboardKey.KpEnter or KeyboardKey.Escape or KeyboardKey.Backspace
            && _ime.Consumes(isBackspace: pressed == KeyboardKey.Backspace))
            return;
        if (pressed == KeyboardKey.Backspace)
            Input.Type("\b");
        foreach ((KeyboardKey key, string name) in Keys)
        {
            if (key != pressed)
                continue;
            Input.Key(name, isDown: true);
            if (Raylib.IsKeyUp(key))
                Input.Key(name, isDown: false);
        }
    }

    private static bool IsLetter(KeyboardKey pressed) =>
        pressed is >= KeyboardKey.Space and <= KeyboardKey.Grave && !Raylib.IsKeyDown(KeyboardKey.LeftControl) && !Raylib.IsKeyDown(KeyboardKey.LeftAlt);
}
