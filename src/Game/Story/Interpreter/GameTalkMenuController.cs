using Game.Framework;

namespace Game.Story;

/// <summary>The menu of topics.</summary>
public sealed class GameTalkMenuController : ExtendedBehaviour<SM_StoryGame>
{
    // Set by the story player when the menu is open
    public Action<TalkMenuDictionary>? OnTalkItemClicked;
    public Action? OnClose;
    public Action? OnTeiji;

    public void InitTalkMenu(GameTalkMenuData data)
    {
    }

    public void ResetView()
    {
    }
}
