namespace Game.Story;

/// <summary>Close looks at things in a place.</summary>
public sealed partial class GameBackgroundController
{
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
}
