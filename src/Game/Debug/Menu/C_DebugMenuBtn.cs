namespace Game.Debug;

/// <summary>What a debug menu offers, in the order in which it was added.</summary>
public sealed partial class C_DebugMenuBtn
{
    private readonly List<DebugMenuEntry> _entries = [];

    public IReadOnlyList<DebugMenuEntry> Entries => _entries;

    /// <summary>Something that is done or undone.</summary>
    public void AddBtn_Text(int tab, string key, string descriptive, string yes, string no) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { Btn_Yes = yes, Btn_No = no });

    /// <summary>Something that is counted.</summary>
    public void AddBtn_Item(int tab, string key, string icon, string descriptive, int changePoint) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { IconImage = icon, ChangePoint = changePoint });
}

/// <param name="TabGroupNo">The tab under which it stands.</param>
/// <param name="Key">By which its menu knows it.</param>
public sealed partial record DebugMenuEntry(int TabGroupNo, string Key, string Descriptive)
{
    public string Btn_Yes { get; init; } = "";

    public string Btn_No { get; init; } = "";

    public string IconImage { get; init; } = "";

    /// <summary>By how much a press changes the count; 0: nothing is counted.</summary>
    public int ChangePoint { get; init; }
}
