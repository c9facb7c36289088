// These members work, but the game itself does not call them.

using Game.Ui;

namespace Game.Story;

/// <summary>The animation with which the player begins to look around.</summary>
public sealed class GA_SearchStart_Manager : StagePresentation
{
    private Action? _then;

    public void PlayAnimation(Action then)
    {
        _then = then;
        AudioManager.AudioManagerInstance?.StopBGM(0.5f);
        if (!Play("tansakukaishi"))
            then();
    }

    protected override void EndOfMovement()
    {
        SetTaps(true);
        _then?.Invoke();
    }
}
