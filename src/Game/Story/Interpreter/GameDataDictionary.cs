using Game.Framework;

namespace Game.Story;

/// <summary>The blocks of a script by their tags, each with its rows in the order of the sheet.</summary>
public sealed class GameDataDictionary : Dictionary<string, List<GameCSVData>>
{
    private static readonly string[] Openings = ["s", "q", "talk", "ig", "tt", "teiji"];

    public GameDataDictionary() : base(StringComparer.Ordinal)
    {
    }

    /// <summary>
    /// Sorts the rows of a sheet into blocks. A row with an opening tag starts a block, and a row whose tag starts with "e" ends it. Rows without a tag belong
    /// to the current block. Rows outside of all blocks are ignored.
    /// </summary>
    public static GameDataDictionary ProcessGameData(IEnumerable<GameCSVData> rows, IReadOnlyDictionary<string, CharaNameData> people)
    {
        var blocks = new GameDataDictionary();
        string open = "";
        int line = 0;
        foreach (GameCSVData row in rows)
        {
            row.LineNumber = ++line;
            NameSpeaker(row, people);
            string tag = row.Index_SearchTag;
            if (IsOpening(tag))
            {
                bool isWhole = tag.EndsWith("-e", StringComparison.Ordinal) || Begins(row.Index_NextTag, "q");
                row.InsideTag = tag;
                blocks.Append(isWhole && tag.EndsWith("-e", StringComparison.Ordinal) ? tag[..^2] : tag, row);
                open = isWhole ? "" : tag;
                continue;
            }
            row.InsideTag = open;
            if (open == "" || tag != "" && tag[0] != 'e')
                continue;
            blocks.Append(open, row);
            if (tag != "")
                open = "";
        }
        blocks.AddAliases();
        return blocks;
    }

    /// <summary>Whether a row with this tag starts a block.</summary>
    public static bool IsOpening(string tag) => Begins(tag, Openings);

    private static bool Begins(string text, params string[] beginnings) =>
        Array.Exists(beginnings, beginning => text.StartsWith(beginning, StringComparison.Ordinal));

    /// <summary>Replaces "key*icon" by the name of the speaker, and stores the key and the icon separately.</summary>
    private static void NameSpeaker(GameCSVData row, IReadOnlyDictionary<string, CharaNameData> people)
    {
        string[] pieces = row.Index_Name.Split('*');
        string icon = pieces.Length > 1 ? pieces[1] : "";
        row.Index_Name = pieces[0];
        if (!people.TryGetValue(pieces[0], out CharaNameData? person))
            return;
        row.Index_CharacterKey = pieces[0];
        row.Index_CharacterICON = icon switch
        {
            "" => person.ICON,
            "noicon" => "",
            _ => icon,
        };
        row.Index_Name = person.Japanese;
    }

    private void Append(string tag, GameCSVData row)
    {
        if (!TryGetValue(tag, out List<GameCSVData>? rows))
            Add(tag, rows = []);
        rows.Add(row);
    }

    /// <summary>Makes the block "q1-q2" available under both tags, except where a tag has its own block.</summary>
    private void AddAliases()
    {
        foreach ((string tag, List<GameCSVData> rows) in this.Where(block => block.Key[0] == 'q' && block.Key.Contains('-')).ToList())
        {
            foreach (string alias in tag.Split('-'))
                TryAdd(alias, rows);
        }
    }
}
