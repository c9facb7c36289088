using Game.App;

namespace Game.Story;

/// <summary>The lessons that belong to the story.</summary>
public sealed class Game_Tutorial : ExtendedBehaviour<SM_StoryGame>
{
    public void TutorialPopup(string pages, Action<PopupCallback>? callback, Action? afterClose = null, bool flag = false) => afterClose?.Invoke();

    public void ShowTutorial(string name)
    {
    }
}
