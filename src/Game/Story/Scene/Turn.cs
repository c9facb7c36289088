using Game.App;

namespace Game.Story;

/// <summary>
/// Whose turn it is in a stage: the player's, or that of a film, a question or a talk. This is never set, but computed from what is shown. The place and its
/// close-ups are below this node, and react to taps only while the player looks around.
/// </summary>
public sealed class Turn : ExtendedBehaviour<SM_StoryGame>, IDrawScope
{
    private bool _isPlayers;

    /// <summary>No film, question or talk is running, nothing is changing, and no popup is open.</summary>
    public bool IsPlayers => SceneManager.MainController._SearchUI.ActiveInTree && !SceneManager.IsCovered && !IsBehindPopup;

    /// <summary>
    /// A popup covers the stage, or its texts are hidden. Films, questions and lines pause then, since nobody could see or answer them. They do not pause while
    /// taps are off, because the stage itself may have to switch them on again.
    /// </summary>
    public bool IsHeldUp => Taps.Enabled && IsBehindPopup;

    private bool IsBehindPopup => SceneManager.IsWholePictureShown || GC_PopupController.isPopupShowing;

    /// <summary>Cancels a press when the player's turn ends; otherwise it would start something during a film, a question or a talk.</summary>
    protected override void OnLateUpdate(float delta)
    {
        bool wasPlayers = _isPlayers;
        _isPlayers = IsPlayers;
        if (wasPlayers && !_isPlayers)
            Taps.LetGo();
    }

    void IDrawScope.Enter(ref DrawScope scope) => scope.TakesTaps &= _isPlayers;
}
