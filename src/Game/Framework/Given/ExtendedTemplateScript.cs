// These members work, but the game itself does not call them.

using Game.Framework.Util;

namespace Game.Framework;

/// <summary>A component with its own sheets, which it reads by name. Missing cells are empty texts.</summary>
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

    /// <summary>The sheet's index in the order of loading; -1 if it is not loaded.</summary>
    public int GetIndex_CsvData(string name) => _sheets.FindIndex(sheet => sheet.Name == name);

    public int CsvData_GetLengthRow(string name) => Sheet(name).Rows;

    /// <summary>
    /// Finds the first row that starts with the tag and returns its cell in a column. With <paramref name="replace"/>, "@" becomes a line break.
    /// </summary>
    public string CsvData_Get(string name, string searchTag, int column, bool replace = false)
    {
        string text = Sheet(name)._GetTextData_Row(searchTag, column, searchColumnNo: 0) ?? "";
        return replace ? text.BreakLineReplacement() : text;
    }

    public string CsvData_Get(string name, int row, int column) => row < CsvData_GetLengthRow(name) ? Sheet(name)[row, column] : "";

    private Grid Sheet(string name) => GetIndex_CsvData(name) is var index and >= 0 ? _sheets[index].Cells : Grid.Empty;
}
