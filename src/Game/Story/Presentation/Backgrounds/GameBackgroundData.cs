namespace Game.Story;

public enum TmxRootType
{
    Background = 0,
    Zoom = 1,
    Map = 2,
}

/// <summary>A place, a close-up of something in it, or the small copy of a place for the plan.</summary>
public readonly record struct GameBackgroundData()
{
    /// <summary>Position among the places of the stage.</summary>
    public int Index { get; init; }

    public string BackgroundID { get; init; } = "";

    /// <summary>The stage whose own variant of the place is wanted.</summary>
    public string AtStage
    {
        get;
        init => field = value.StartsWith("Profile", StringComparison.Ordinal) ? value.Replace("Profile", "p", StringComparison.Ordinal) : value;
    } = "";

    /// <summary>Condition under which the player may go there.</summary>
    public string isMovable { get; init; } = "";

    public TmxRootType Type { get; init; }

    /// <summary>A folder that replaces the usual ones.</summary>
    public string CustomizePath { get; init; } = "";

    public string BackgroundSE_Name { get; init; } = "";

    public float BackgroundSE_Vol { get; init; }

    /// <summary>Where its map can be; the first file that exists is used.</summary>
    public IReadOnlyList<string> ListPath => Type == TmxRootType.Zoom ? ZoomPaths() : PlacePaths();

    private string[] PlacePaths()
    {
        if (CustomizePath != "")
            return [$"bg/{CustomizePath}/{BackgroundID}.xml"];
        string[] plan = Type == TmxRootType.Map ? [$"bg/{BackgroundID}/map/{BackgroundID}.xml"] : [];
        string[] ofStage = AtStage == "" ? [] : [$"bg/{BackgroundID}/{AtStage}/{BackgroundID}.xml"];
        return [.. plan, .. ofStage, $"bg/{BackgroundID}/default/{BackgroundID}.xml"];
    }

    /// <summary>Empty for an id that names no close-up.</summary>
    private string[] ZoomPaths()
    {
        string[] parts = BackgroundID.Split('_');
        if (parts.Length < 2)
            return [];
        string folder = $"zmbg/{parts[0]}_{parts[1]}";
        string[] paths = [$"{folder}/{AtStage}/{BackgroundID}.xml", $"{folder}/{BackgroundID}.xml"];
        return parts.Length == 2 ? paths : [.. paths, $"{folder}_{parts[2]}/{AtStage}/{BackgroundID}.xml", $"{folder}_{parts[2]}/{BackgroundID}.xml"];
    }
}
