namespace Game.Home;

/// <summary>Somebody who can stand in the lobby.</summary>
public sealed class CharacterData
{
    /// <summary>The digit in the saved states.</summary>
    public int Index { get; set; }

    /// <summary>By this pictures, comments and the person's colour are found.</summary>
    public string SystemTag { get; set; } = "";

    public string GameName { get; set; } = "";

    public string FilePath { get; set; } = "";

    /// <summary>Comes with the end of this stage; empty for nobody who comes with one.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
