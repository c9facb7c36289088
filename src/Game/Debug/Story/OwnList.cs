using Game.Framework;

namespace Game.Debug;

/// <summary>A list in which a writer notes what he often needs. It is kept on this device, not in his save.</summary>
public sealed class OwnList : Component
{
    // Set by the template
    public CellList Cells = null!;
    public TextField Field = null!;
    public Button ButtonAdd = null!;
    public Button ButtonClear = null!;

    /// <summary>The entries that are saved under this key.</summary>
    public static string[] Read(string key) => PPManager.GetString(key) is { Length: > 0 } kept ? kept.Split(',') : [];

    public static void Note(string key, string text) => PPManager.SetString(key, string.Join(',', [.. Read(key), text]));

    public static void Forget(string key) => PPManager.SetString(key, "");

    /// <summary>Returns what was typed, and clears the field.</summary>
    public string Take()
    {
        string written = Field.Written;
        Field.Written = "";
        return written;
    }

    /// <summary>Shows the entries. A tap selects one and deselects the others.</summary>
    public void Show<T>(IReadOnlyList<T> entries, Func<T, int, string> label, Func<T, bool> isChosen, Action<T> choose) => Cells.Show(entries.Count, (cell, index) =>
    {
        T entry = entries[index];
        cell.Part<Text>("Text").Value = label(entry, index);
        cell.Part("Mark").Active = isChosen(entry);
        Button button = cell.Get<Button>()!;
        button.SetListener(() =>
        {
            choose(entry);
            Cells.Refill();
        });
    });

    /// <summary>Enter adds the entry, like the button.</summary>
    protected override void OnStart() => Field.Entered += _ => ButtonAdd.Click();
}
