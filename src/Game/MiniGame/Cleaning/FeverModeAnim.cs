using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>The board that hangs down during a fever, with a bar for the remaining time.</summary>
public sealed class FeverModeAnim : ExtendedBehaviour<SceneBaseManager>
{
    private const float LampSeconds = 0.5f;
    private const float MoveSeconds = 0.9f;
    private const float ShownY = -632f;
    private const float HiddenY = -147f;

    // Set by the template
    public Node goOnLight = null!;
    public Node goOffLight = null!;
    public Node rtfBase = null!;
    public Node goGage = null!;

    private bool _isFirstRowLit = true;
    private bool _isPaused;
    private Tween? _gauge;

    /// <summary>Counts the remaining seconds.</summary>
    public EasyTimer? SecondUpdateEvent { get; set; }

    /// <param name="finish">Called when the board is up again.</param>
    public void PlayAnimation(float duration, Action finish)
    {
        loopLightAnimation();
        rtfBase.MoveYTo(ShownY, MoveSeconds, Ease.OutBack);
        _gauge = goGage.ScaleTo(new Vector2(0f, 1f), duration, Ease.Linear).OnDone(() => rtfBase.MoveYTo(HiddenY, MoveSeconds, Ease.InBack).OnDone(() =>
        {
            finish();
            Node.Destroy();
        }));
    }

    /// <summary>Lights two rows of lamps in turn.</summary>
    public void loopLightAnimation()
    {
        goOnLight.Active = _isFirstRowLit;
        goOffLight.Active = !_isFirstRowLit;
        _isFirstRowLit = !_isFirstRowLit;
        Wait(LampSeconds, loopLightAnimation);
    }

    /// <summary>Continues a fever of which this many seconds are over.</summary>
    public void GotoAnimationFrame(float seconds)
    {
        _gauge?.GoTo(seconds);
        _gauge?.Play();
    }

    public void PauseAnimation()
    {
        _isPaused = true;
        _gauge?.Pause();
    }

    public void RestartAnimation()
    {
        _isPaused = false;
        _gauge?.Play();
    }

    protected override void OnUpdate(float delta)
    {
        if (!_isPaused)
            SecondUpdateEvent?.Update_DeltaTime();
    }

    /// <summary>The remaining time is saved, and continues on a new board.</summary>
    protected override void OnDisabled() => Node.Destroy();
}
