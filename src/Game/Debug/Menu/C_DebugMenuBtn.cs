namespace Game.Debug;

/// <summary>What a debug menu offers, in the order in which it was added.</summary>
public sealed partial class C_DebugMenuBtn
{
    private readonly List<DebugMenuEntry> _entries = [];

    public IReadOnlyList<DebugMenuEntry> Entries => _entries;

    /// <summary>A switch: something that is done or undone.</summary>
    public void AddBtn_Text(int tab, string key, string descriptive, string yes, string no) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { Btn_Yes = yes, Btn_No = no });

    /// <summary>A counter.</summary>
    public void AddBtn_Item(int tab, string key, string icon, string descriptive, int changePoint) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { IconImage = icon, ChangePoint = changePoint });
}

/// <param name="TabGroupNo">The tab under which it stands.</param>
/// <param name="Key">Identifies it in its menu.</param>
public sealed partial record DebugMenuEntry(int TabGroupNo, string Key, string Descriptive)
{
    public string Btn_Yes { get; init; } = "";

    public string Btn_No { get; init; } = "";

    public string IconImage { get; init; } = "";

    /// <summary>By how much a press changes the counter; 0 if there is none.</summary>
    public int ChangePoint { get; init; }
}
