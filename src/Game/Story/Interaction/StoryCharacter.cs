using Game.Framework;

namespace Game.Story;

/// <summary>A person aboard, with the current note about him.</summary>
public readonly record struct StoryCharacter(string c_ID, string c_Name, string c_Text)
{
    private const string AsBefore = "1";

    /// <summary>
    /// The people in the notes of a stage. Each person has a column: id, name, then a row for each stage. A text there is his note from then on, "1" keeps the
    /// note that he had, and an empty cell leaves him out.
    /// </summary>
    public static List<StoryCharacter> Of(string stage, Grid sheet)
    {
        string[] notes = [.. Enumerable.Repeat("", sheet.Columns)];
        for (int row = 2; row < sheet.Rows; row++)
        {
            for (int column = 1; column < sheet.Columns; column++)
            {
                if (sheet[row, column] is not ("" or AsBefore))
                    notes[column] = sheet[row, column];
            }
            if (sheet[row, 0] == stage)
            {
                return
                [
                    .. Enumerable.Range(1, sheet.Columns - 1).Where(column => sheet[row, column] != "")
                        .Select(column => new StoryCharacter(sheet[0, column], sheet[1, column], notes[column])),
                ];
            }
        }
        return [];
    }
}
