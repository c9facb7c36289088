namespace Game.Home;

/// <summary>A person for the lobby.</summary>
public sealed class CharacterData
{
    /// <summary>The index of his digit in the saved states.</summary>
    public int Index { get; set; }

    /// <summary>Identifies his pictures, lines and colour.</summary>
    public string SystemTag { get; set; } = "";

    public string GameName { get; set; } = "";

    public string FilePath { get; set; } = "";

    /// <summary>The stage that unlocks him; empty if no stage does.</summary>
    public string HomeSetOpenStage { get; set; } = "";
}
