using Game.Framework;

namespace Game.Story;

/// <summary>The buttons of a search: items, map, information.</summary>
public sealed class SearchUIController : ExtendedBehaviour<SM_StoryGame>
{
    public Node? ButtonMap;                         // set by the template

    /// <summary>Shows the map's button when there is somewhere to go.</summary>
    public void SetupButtonMaps()
    {
        bool isShown = SceneManager.BackgroundController.IsShowButtonMap();
        ButtonMap?.Active = isShown;
    }

    public void ShowJinmonMenu(bool showItems, string question, Action<string>? presented)
    {
    }

    /// <summary>There is no such window yet: it closes at once.</summary>
    public void ShowInfoMenu(bool isPresenting, Action? onClose, Action<string>? presented) => onClose?.Invoke();

    public void ActiveInfoMenu()
    {
    }

    public void DestroyInfoMenu()
    {
    }
}
