using Game.App;

namespace Game.Story;

/// <summary>
/// Whose turn it is in a stage: the player's, or that of a film, a question or a talk. This is never set, but follows from what is there. The place and its
/// close looks lie in this node, and react only when the player looks around.
/// </summary>
public sealed class Turn : ExtendedBehaviour<SM_StoryGame>, IDrawScope
{
    private bool _isPlayers;

    /// <summary>No film, question or talk is there, nothing is under way, and no window is open.</summary>
    public bool IsPlayers => SceneManager.MainController._SearchUI.ActiveInTree && !SceneManager.IsCovered && !IsBehindWindow;

    /// <summary>
    /// A window covers the stage, or its texts are hidden. Films, questions and lines pause then, since nobody could see or answer them; but not while taps are
    /// off, for what goes on below may have to switch them on again.
    /// </summary>
    public bool IsHeldUp => Taps.Enabled && IsBehindWindow;

    private bool IsBehindWindow => SceneManager.IsWholePictureShown || GC_PopupController.isPopupShowing;

    /// <summary>Cancels a press when the player's turn ends: it would start something over what has the turn now.</summary>
    protected override void OnLateUpdate(float delta)
    {
        bool wasPlayers = _isPlayers;
        _isPlayers = IsPlayers;
        if (wasPlayers && !_isPlayers)
            Taps.LetGo();
    }

    void IDrawScope.Enter(ref DrawScope scope) => scope.TakesTaps &= _isPlayers;
}
