using Game.App;

namespace Game.Story;

/// <summary>Holding the dialogue box fast-forwards the story, until the button is released or something else needs the taps.</summary>
public sealed class EventCtr : ExtendedBehaviour<SM_StoryGame>, IPointerDown, IPointerUp
{
    private const float PressTime = 0.5f;
    private const float StepSeconds = 0.5f / 14f;

    private float? _pressed;
    private float _sinceStep;
    private bool _isFirst = true;

    private TalkUIController Box => Node.GetAbove<TalkUIController>()!;

    public void OnPointerDown(Pointer pointer) => _pressed = 0f;

    public void OnPointerUp(Pointer pointer) => Release();

    protected override void OnUpdate(float delta)
    {
        if (!Taps.Enabled)
        {
            Release();
            return;
        }
        if (_pressed is { } seconds && (_pressed = seconds + delta) >= PressTime)
            BeginFastForward();
        if (AppManager.bFastFlg && !SceneManager.MainController.bFastStepLock && !SceneManager.CharacterStandingController.bMoving &&
            !SceneManager.EffectController.bFastLock)
            FastForward(delta);
    }

    protected override void OnDisabled()
    {
        Release();
        _isFirst = false;
    }

    private void BeginFastForward()
    {
        _pressed = null;
        AppManager.bFastFlg = true;
        SceneManager.cancelAutoMode(keep: false);
        ShowMark(true);
    }

    private void FastForward(float delta)
    {
        _sinceStep += delta;
        if (!_isFirst && _sinceStep <= StepSeconds)
            return;
        _isFirst = false;
        _sinceStep = 0f;
        Box.OverviewClicked();
    }

    private void Release()
    {
        _pressed = null;
        if (!AppManager.bFastFlg)
            return;
        AppManager.bFastFlg = false;
        ShowMark(false);
    }

    private void ShowMark(bool isShown) => Box.Node.Find("TextEventPanel/btn_fast")?.Active = isShown;
}
