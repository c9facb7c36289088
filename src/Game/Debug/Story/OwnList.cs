using Game.Framework;

namespace Game.Debug;

/// <summary>A list in which a writer notes down what he needs again and again. It is kept on this device, outside of his save.</summary>
public sealed class OwnList : Component
{
    // Set by the template
    public CellList Cells = null!;
    public TextField Field = null!;
    public Button ButtonAdd = null!;
    public Button ButtonClear = null!;

    /// <summary>What was noted down under this key.</summary>
    public static string[] Read(string key) => PPManager.GetString(key) is { Length: > 0 } kept ? kept.Split(',') : [];

    public static void Note(string key, string text) => PPManager.SetString(key, string.Join(',', [.. Read(key), text]));

    public static void Forget(string key) => PPManager.SetString(key, "");

    /// <summary>What is written; the line is empty for the next one.</summary>
    public string Take()
    {
        string written = Field.Written;
        Field.Written = "";
        return written;
    }

    /// <summary>A tap chooses an entry, and chooses nothing else.</summary>
    public void Show<T>(IReadOnlyList<T> entries, Func<T, int, string> label, Func<T, bool> isChosen, Action<T> choose) => Cells.Show(entries.Count, (cell, index) =>
    {
        T entry = entries[index];
        cell.Part<Text>("Text").Value = label(entry, index);
        cell.Part("Mark").Active = isChosen(entry);
        Button button = cell.Get<Button>()!;
        button.RemoveAllListeners();
        button.Clicked += () =>
        {
            choose(entry);
            Cells.Refill();
        };
    });

    /// <summary>Enter notes down, as the button does.</summary>
    protected override void OnStart() => Field.Entered += _ => ButtonAdd.Click();
}
