using Game.Framework;

namespace Game.Story;

/// <summary>The windows that belong to the story scene, each at most once.</summary>
public sealed class StoryPopupController : ExtendedBehaviour<SM_StoryGame>
{
    public Node? Show(InGamePopupType type, float fadeSeconds = 0.25f, bool playSound = true) => null;

    public void ShowHint(bool isQuestion)
    {
    }

    /// <summary>Closes the window on top; false when none is open.</summary>
    public bool CloseByBackKey() => false;

    public Node? Get(InGamePopupType type) => null;

    public void Active(InGamePopupType type, bool isShown)
    {
    }

    public void Destroy(InGamePopupType type, InGamePopupOverlay overlay = InGamePopupOverlay.Auto)
    {
    }
}

public enum InGamePopupType
{
    None = 0,
    ItemsMenu = 1,
    ItemGet = 2,
    Map = 3,
    TalkMenu = 4,
    GameInfoMenu = 5,
    Overlay = 6,
    TextLog = 7,
    Option = 8,
    Hint = 9,
}

public enum InGamePopupOverlay
{
    /// <summary>Stays while another window of the story is open.</summary>
    Auto = 0,
    Show = 1,
    Hide = 2,
}
