// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class MainEventSystem
{
    private Node? _selected;
    private Node? _selectedBefore;

    public bool TapControl_PlayingPopupAnimation { get => _isPlayingPopupAnimation; set => Set(ref _isPlayingPopupAnimation, value); }

    /// <summary>True in the frame in which a key is pressed, if taps get through. All input is then blocked for a moment.</summary>
    public bool InputButtonDown(string keyName, bool isInputFlg = true, float inputWaitTime = INPUT_DEFAULTWAITTIME) =>
        Take(isInputFlg && Input.KeyDown(keyName), inputWaitTime);

    public bool InputButtonDown(string keyName, Action action, float inputWaitTime = INPUT_DEFAULTWAITTIME)
    {
        if (!TapEnabled || !Input.KeyDown(keyName))
            return false;
        action();
        return Take(true, inputWaitTime);
    }

    public bool InputButtonUp(string keyName, bool isInputFlg = true, float inputWaitTime = INPUT_DEFAULTWAITTIME) =>
        Take(isInputFlg && Input.KeyUp(keyName), inputWaitTime);

    /// <summary>Whether the arrow key of a direction ("Left", "Right", "Up", "Down") is held.</summary>
    public static bool InputCrosskey(string direction) => Input.KeyHeld(direction);

    public void EventSystem_RemoveSelectObject() => EventSystem_SelectedObject = null;

    /// <summary>Remembers the selected node and deselects it.</summary>
    public void EventSystem_SetCurrentObject()
    {
        if (!EventSystem_SelectedObject.Exists())
            return;
        _selectedBefore = _selected ?? _selectedBefore;
        _selected = EventSystem_SelectedObject;
        EventSystem_RemoveSelectObject();
    }

    /// <summary>Selects the node again that was remembered last.</summary>
    public void SetSelectObject()
    {
        if (_selected.Exists())
        {
            EventSystem_SelectedObject = _selected;
            _selected = null;
        }
        else if (_selectedBefore.Exists())
        {
            EventSystem_SelectedObject = _selectedBefore;
            _selectedBefore = null;
        }
    }

    private bool Take(bool isPressed, float inputWaitTime)
    {
        if (!TapEnabled || !isPressed)
            return false;
        _inputRestsFor = inputWaitTime;
        TapControl_InputWaitTime = true;
        return true;
    }
}
