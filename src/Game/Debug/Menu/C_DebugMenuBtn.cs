namespace Game.Debug;

/// <summary>The entries of a debug menu, in the order in which they were added.</summary>
public sealed partial class C_DebugMenuBtn
{
    private readonly List<DebugMenuEntry> _entries = [];

    public IReadOnlyList<DebugMenuEntry> Entries => _entries;

    /// <summary>Adds an entry with two buttons, to do and to undo something.</summary>
    public void AddBtn_Text(int tab, string key, string descriptive, string yes, string no) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { Btn_Yes = yes, Btn_No = no });

    /// <summary>Adds a counter.</summary>
    public void AddBtn_Item(int tab, string key, string icon, string descriptive, int changePoint) =>
        _entries.Add(new DebugMenuEntry(tab, key, descriptive) { IconImage = icon, ChangePoint = changePoint });
}

/// <param name="TabGroupNo">The tab that lists it.</param>
/// <param name="Key">Unique in its menu.</param>
public sealed partial record DebugMenuEntry(int TabGroupNo, string Key, string Descriptive)
{
    public string Btn_Yes { get; init; } = "";

    public string Btn_No { get; init; } = "";

    public string IconImage { get; init; } = "";

    /// <summary>How much a press changes the counter; 0 if the entry is not a counter.</summary>
    public int ChangePoint { get; init; }
}
