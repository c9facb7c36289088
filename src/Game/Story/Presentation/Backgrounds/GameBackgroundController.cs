using Game.Framework;

namespace Game.Story;

/// <summary>The places of a stage, and the close looks at things in them.</summary>
public sealed class GameBackgroundController : ExtendedBehaviour<SM_StoryGame>
{
    public bool isMapLessThanOne;
    public bool isButtonMapHaveCondition;
    public string strBtnMapCondition = "";

    public string ActiveBackgroundName { get; private set; } = "";

    public string ActiveZoomName { get; private set; } = "";

    public Dictionary<string, GameBackgroundData> ListMovableBackground { get; } = new(StringComparer.Ordinal);

    public void InitBackgrounds(List<string> backgrounds, string stage)
    {
    }

    public void Load_Background(GameBackgroundData background)
    {
    }

    public void Unload_Background()
    {
    }

    /// <summary>Options joined by "@": a path shows that thing, "off-" and a path hides it.</summary>
    public void BackgroundOption(string options)
    {
    }

    public void Load_ZoomBackground(string name)
    {
    }

    public void Load_ZoomBackground(GameBackgroundData background)
    {
    }

    public void CloseZoom(bool all)
    {
    }

    /// <summary>Closes the close look on top; false when there is none.</summary>
    public bool CloseByBackKey() => false;

    public Node? FindInBackground(string path) => null;

    public void ActiveBackgroundCharacter(bool isShown)
    {
    }

    public void ClearData()
    {
    }
}
