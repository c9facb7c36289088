using Game.Framework;

namespace Game.Ui;

/// <summary>
/// The one gate of all taps: they pass while it is open in general and nothing blocks it for a while. A block that a scene leaves behind
/// holds in the next one, until somebody clears it.
/// </summary>
public sealed class MainEventSystem : WaitBehaviour
{
    public const float INPUT_DEFAULTWAITTIME = 0.5f;

    private static readonly Only<MainEventSystem> One = new();

    private bool _isTapEnabled = true;
    private bool _isPlayingAnimation;
    private bool _isPlayingPopupAnimation;
    private bool _isInputWaitTime;
    private bool _isNetworkCheck;
    private float _inputRestsFor = INPUT_DEFAULTWAITTIME;
    private Node? _selected;
    private Node? _selectedBefore;

    public static MainEventSystem? Instance => One.Instance;

    /// <summary>Read: whether taps pass now. Written: the general switch, one of five.</summary>
    public bool TapEnabled { get => Taps.Enabled; set => Set(ref _isTapEnabled, value); }

    public bool TapControl_PlayingAnimation { get => _isPlayingAnimation; set => Set(ref _isPlayingAnimation, value); }

    public bool TapControl_PlayingPopupAnimation { get => _isPlayingPopupAnimation; set => Set(ref _isPlayingPopupAnimation, value); }

    public bool TapControl_InputWaitTime { get => _isInputWaitTime; set => Set(ref _isInputWaitTime, value); }

    public bool TapControl_NetworkCheck { get => _isNetworkCheck; set => Set(ref _isNetworkCheck, value); }

    /// <summary>Runs each frame in which taps pass.</summary>
    public Action? SetUpdateAction { private get; set; }

    /// <summary>What keys and controllers act on.</summary>
    public Node? EventSystem_SelectedObject { get; set; }

    /// <summary>The general switch, also where there is no gate yet.</summary>
    public static void SetTaps(bool isEnabled)
    {
        if (Instance is { } gate)
            gate.TapEnabled = isEnabled;
    }

    /// <summary>Blocks taps for the time of an animation.</summary>
    public void WaitActive_PlayingAnimation(float waitTime)
    {
        TapControl_PlayingAnimation = true;
        Wait(waitTime, () => TapControl_PlayingAnimation = false);
    }

    /// <summary>True in the frame in which a key goes down, while taps pass. Then all input rests for a moment.</summary>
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

    /// <summary>Remembers what is selected and selects nothing.</summary>
    public void EventSystem_SetCurrentObject()
    {
        if (!EventSystem_SelectedObject.Exists())
            return;
        _selectedBefore = _selected ?? _selectedBefore;
        _selected = EventSystem_SelectedObject;
        EventSystem_RemoveSelectObject();
    }

    /// <summary>Selects again what was remembered last.</summary>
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

    protected override void OnCreated()
    {
        if (One.Claim(this))
            Evaluate();
    }

    protected override void OnUpdate(float delta)
    {
        if (TapEnabled)
            SetUpdateAction?.Invoke();
        if (!_isInputWaitTime)
            return;
        _inputRestsFor -= delta;
        if (_inputRestsFor <= 0f)
            TapControl_InputWaitTime = false;
    }

    private bool Take(bool isPressed, float inputWaitTime)
    {
        if (!TapEnabled || !isPressed)
            return false;
        _inputRestsFor = inputWaitTime;
        TapControl_InputWaitTime = true;
        return true;
    }

    private void Set(ref bool flag, bool value)
    {
        flag = value;
        Evaluate();
    }

    private void Evaluate() =>
        Taps.Enabled = _isTapEnabled && !_isPlayingAnimation && !_isPlayingPopupAnimation && !_isInputWaitTime && !_isNetworkCheck;
}
