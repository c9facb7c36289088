using Game.Framework;

namespace Game.Ui;

/// <summary>
/// A general switch for taps, and four blocks. They belong to nobody: what a scene does not undo is still there in the next one. New code uses
/// <see cref="Taps.Block"/>, which ends with its owner.
/// </summary>
public sealed partial class MainEventSystem : WaitBehaviour
{
    public const float INPUT_DEFAULTWAITTIME = 0.5f;

    private static readonly Singleton<MainEventSystem> One = new();

    private bool _isTapEnabled = true;
    private bool _isPlayingAnimation;
    private bool _isPlayingPopupAnimation;
    private bool _isInputWaitTime;
    private bool _isNetworkCheck;
    private float _inputRestsFor = INPUT_DEFAULTWAITTIME;

    public static MainEventSystem? Instance => One.Instance;

    /// <summary>Get: whether taps get through now. Set: the general switch; the four temporary blocks can still keep taps off.</summary>
    public bool TapEnabled { get => Taps.Enabled; set => Set(ref _isTapEnabled, value); }

    public bool TapControl_PlayingAnimation { get => _isPlayingAnimation; set => Set(ref _isPlayingAnimation, value); }

    public bool TapControl_InputWaitTime { get => _isInputWaitTime; set => Set(ref _isInputWaitTime, value); }

    public bool TapControl_NetworkCheck { get => _isNetworkCheck; set => Set(ref _isNetworkCheck, value); }

    /// <summary>Called in each frame in which taps get through.</summary>
    public Action? SetUpdateAction { private get; set; }

    /// <summary>The node that keys and controllers act on.</summary>
    public Node? EventSystem_SelectedObject { get; set; }

    /// <summary>Sets the general switch. Does nothing if this component does not exist.</summary>
    public static void SetTaps(bool isEnabled)
    {
        if (Instance is { } gate)
            gate.TapEnabled = isEnabled;
    }

    /// <summary>Blocks taps for the duration of an animation.</summary>
    public void WaitActive_PlayingAnimation(float waitTime)
    {
        TapControl_PlayingAnimation = true;
        Wait(waitTime, () => TapControl_PlayingAnimation = false);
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

    private void Set(ref bool flag, bool value)
    {
        flag = value;
        Evaluate();
    }

    private void Evaluate() =>
        Taps.Enabled = _isTapEnabled && !_isPlayingAnimation && !_isPlayingPopupAnimation && !_isInputWaitTime && !_isNetworkCheck;
}
