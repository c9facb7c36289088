namespace Game.Story;

public enum TmxRootType
{
    Background = 0,
    Zoom = 1,
    Map = 2,
}

/// <summary>One place, close look or map.</summary>
public sealed class GameBackgroundData
{
    public int Index { get; set; }

    public string BackgroundID { get; set; } = "";

    public string AtStage { get; set; } = "";

    public TmxRootType Type { get; set; }

    /// <summary>Where its map may lie; the first that is there counts.</summary>
    public List<string> ListPath { get; } = [];
}
