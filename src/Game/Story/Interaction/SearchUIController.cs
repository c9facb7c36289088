using Game.Framework;

namespace Game.Story;

/// <summary>The buttons of a search: items, map, information.</summary>
public sealed class SearchUIController : ExtendedBehaviour<SM_StoryGame>
{
    public void SetupButtonMaps()
    {
    }

    public void ShowJinmonMenu(bool showItems, string question, Action<string>? presented)
    {
    }

    public void ShowInfoMenu(bool isPresenting, Action? onClose, Action<string>? presented)
    {
    }

    public void ActiveInfoMenu()
    {
    }

    public void DestroyInfoMenu()
    {
    }
}
