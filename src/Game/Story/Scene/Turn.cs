using Game.App;

namespace Game.Story;

/// <summary>
/// Whose turn it is in a stage. Nobody takes it or gives it back: whoever is there has it, and with him it goes, however he ends. The place and its close
/// looks lie in this node, and answer only when the player looks around.
/// </summary>
public sealed class Turn : ExtendedBehaviour<SM_StoryGame>, IDrawScope
{
    private bool _isPlayers;

    /// <summary>No film, question or talk is there, nothing is under way, and no window is open.</summary>
    public bool IsPlayers => SceneManager.MainController._SearchUI.ActiveInTree && !SceneManager.IsCovered && !IsBehindWindow;

    /// <summary>
    /// A window lies over the stage, or its texts are away. Nobody could see or answer a film, a question or a line, so they stand still. But nobody waits for a
    /// window that cannot be closed now: taps may come back only with what goes on below.
    /// </summary>
    public bool IsHeldUp => Taps.Enabled && IsBehindWindow;

    private bool IsBehindWindow => SceneManager.IsWholePictureShown || GC_PopupController.isPopupShowing;

    /// <summary>A thing that is pressed just now would begin over whoever has the turn.</summary>
    protected override void OnLateUpdate(float delta)
    {
        bool wasPlayers = _isPlayers;
        _isPlayers = IsPlayers;
        if (wasPlayers && !_isPlayers)
            Taps.LetGo();
    }

    void IDrawScope.Enter(ref DrawScope scope) => scope.TakesTaps &= _isPlayers;
}
