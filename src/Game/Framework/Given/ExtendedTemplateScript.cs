// These members work, but the game itself does not call them.

using Game.Framework.Util;

namespace Game.Framework;

/// <summary>A component with sheets of its own, which it reads by their names. What is not there reads as empty text.</summary>
public abstract class ExtendedTemplateScript : WaitBehaviour
{
    private readonly List<(string Name, Grid Cells)> _sheets = [];

    public void CsvData_Load(params IEnumerable<string> names)
    {
        foreach (string name in names)
        {
            if (name != "" && GetIndex_CsvData(name) < 0)
                _sheets.Add((name, TextLoader.Load("", name)));
        }
    }

    /// <summary>The sheet's number in the order of loading; -1 for one that is not loaded.</summary>
    public int GetIndex_CsvData(string name) => _sheets.FindIndex(sheet => sheet.Name == name);

    public int CsvData_GetLengthRow(string name) => Sheet(name).Rows;

    /// <summary>From the first row that begins with the tag, the cell in a column; with <paramref name="replace"/> "@" breaks its lines.</summary>
    public string CsvData_Get(string name, string searchTag, int column, bool replace = false)
    {
        string text = Sheet(name)._GetTextData_Row(searchTag, column, searchColumnNo: 0) ?? "";
        return replace ? text.BreakLineReplacement() : text;
    }

    public string CsvData_Get(string name, int row, int column) => row < CsvData_GetLengthRow(name) ? Sheet(name)[row, column] : "";

    private Grid Sheet(string name) => GetIndex_CsvData(name) is var index and >= 0 ? _sheets[index].Cells : Grid.Empty;
}
