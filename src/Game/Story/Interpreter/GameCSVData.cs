using Game.Framework;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>A row of a stage's script. The columns are set from left to right, because some of them are parsed with the help of earlier ones.</summary>
public sealed class GameCSVData
{
    private const int MusicColumn = 23;

    private readonly string[] _cells = new string[32];

    public GameCSVData() => Array.Fill(_cells, "");

    [CsvEntry(Index = 0)]
    public string Index_Serif { get => _cells[0]; set => _cells[0] = value; }

    [CsvEntry(Index = 1)]
    public string Index_Name { get => _cells[1]; set => _cells[1] = value; }

    [CsvEntry(Index = 2)]
    public string Index_Main_StandChara { get => _cells[2]; set => _cells[2] = value; }

    [CsvEntry(Index = 3)]
    public string Index_Main_Face { get => _cells[3]; set => _cells[3] = value; }

    [CsvEntry(Index = 4)]
    public string Index_Main_Mouth { get => _cells[4]; set => _cells[4] = value; }

    [CsvEntry(Index = 5)]
    public string Index_A_StandChara { get => _cells[5]; set => _cells[5] = value; }

    [CsvEntry(Index = 6)]
    public string Index_A_Face { get => _cells[6]; set => _cells[6] = value; }

    [CsvEntry(Index = 7)]
    public string Index_A_Mouth { get => _cells[7]; set => _cells[7] = value; }

    [CsvEntry(Index = 8)]
    public string Index_B_StandChara { get => _cells[8]; set => _cells[8] = value; }

    [CsvEntry(Index = 9)]
    public string Index_B_Face { get => _cells[9]; set => _cells[9] = value; }

    [CsvEntry(Index = 10)]
    public string Index_B_Mouth { get => _cells[10]; set => _cells[10] = value; }

    [CsvEntry(Index = 11)]
    public string Index_C_StandChara { get => _cells[11]; set => _cells[11] = value; }

    [CsvEntry(Index = 12)]
    public string Index_C_Face { get => _cells[12]; set => _cells[12] = value; }

    [CsvEntry(Index = 13)]
    public string Index_C_Mouth { get => _cells[13]; set => _cells[13] = value; }

    [CsvEntry(Index = 14)]
    public string Index_A_Effect { get => _cells[14]; set => _cells[14] = value; }

    [CsvEntry(Index = 15)]
    public string Index_B_Effect { get => _cells[15]; set => _cells[15] = value; }

    [CsvEntry(Index = 16)]
    public string Index_C_Effect { get => _cells[16]; set => _cells[16] = value; }

    /// <summary>Starts or ends a block; empty in between.</summary>
    [CsvEntry(Index = 17)]
    public string Index_SearchTag { get => _cells[17]; set => _cells[17] = value; }

    /// <summary>What follows after the block.</summary>
    [CsvEntry(Index = 18)]
    public string Index_NextTag { get => _cells[18]; set => SetNextTag(value); }

    [CsvEntry(Index = 19)]
    public string Index_CustomTag { get => _cells[19]; set => SetActions(value); }

    /// <summary>The positions of the people.</summary>
    [CsvEntry(Index = 20)]
    public string Index_AllCaraStand { get => _cells[20]; set => _cells[20] = value; }

    [CsvEntry(Index = 21)]
    public string Index_displayEffect { get => _cells[21]; set => _cells[21] = value; }

    [CsvEntry(Index = 22)]
    public string Index_SE { get => _cells[22]; set => _cells[22] = value; }

    /// <summary>Music, or a command for it.</summary>
    [CsvEntry(Index = 23)]
    public string Index_BGM { get => _cells[23]; set => _cells[23] = value; }

    [CsvEntry(Index = 24)]
    public string Index_Voice { get => _cells[24]; set => _cells[24] = value; }

    /// <summary>The transition to the next row.</summary>
    [CsvEntry(Index = 25)]
    public string Index_FadeTime { get => _cells[25]; set => _cells[25] = value; }

    [CsvEntry(Index = 26)]
    public string Index_Bg { get => _cells[26]; set => SetBackground(value); }

    [CsvEntry(Index = 27)]
    public string Index_BgOption { get => _cells[27]; set => _cells[27] = value; }

    [CsvEntry(Index = 28)]
    public string Index_Illust { get => _cells[28]; set => _cells[28] = value; }

    /// <summary>The texts of the answers to choose from.</summary>
    [CsvEntry(Index = 29)]
    public string Index_Question { get => _cells[29]; set => SetQuestion(value); }

    [CsvEntry(Index = 30)]
    public string Index_FileQuestion { get => _cells[30]; set => _cells[30] = value; }

    [CsvEntry(Index = 31)]
    public string Index_Damage { get => _cells[31]; set => _cells[31] = value; }

    /// <summary>The key of the speaker; empty if he is not in the sheet of names.</summary>
    public string Index_CharacterKey { get; internal set; } = "";

    public string Index_CharacterICON { get; internal set; } = "";

    /// <summary>The sound of the transition to this row's place.</summary>
    public string Index_MoveSE { get; private set; } = "";

    public enumTextNextType NextTagType { get; internal set; }

    public ListWithDuplicates Dict_Actions { get; } = [];

    /// <summary>The answers to choose from, in order, by their tags; null if the row is no question.</summary>
    public Dictionary<string, GameQuestionData>? DictionaryQuestion { get; private set; }

    /// <summary>The number of the line in the sheet, starting with 1 and without the header.</summary>
    public int LineNumber { get; internal set; }

    /// <summary>The tag of its block.</summary>
    public string InsideTag { get; internal set; } = "";

    /// <summary>Copies the row without its music, which would otherwise start again when the row is shown again.</summary>
    public GameCSVData Clone()
    {
        var copy = new GameCSVData();
        foreach (CsvDescriptor column in CsvDescriptor.Of<GameCSVData>().OrderBy(column => column.Index))
        {
            if (column.Index != MusicColumn)
                column.Set(copy, _cells[column.Index]);
        }
        return copy;
    }

    private void SetNextTag(string text)
    {
        _cells[18] = text;
        NextTagType = NextTag.KindOf(text);
    }

    /// <summary>If this is set a second time, the new actions are added after the earlier ones.</summary>
    private void SetActions(string text)
    {
        _cells[19] = text;
        foreach (string piece in text.Split('@'))
        {
            if (piece.Split('#', 2) is [var key, var value])
                Dict_Actions.Add(key, value);
        }
    }

    private void SetBackground(string text)
    {
        string[] pieces = text.Split(CharaEffect.SoundMark);
        _cells[26] = pieces[0];
        if (pieces.Length > 1)
            Index_MoveSE = pieces[1];
    }

    /// <summary>Creates the answers if there is a tag for each text. In the first row of a topic the text is the label of its button instead.</summary>
    private void SetQuestion(string text)
    {
        _cells[29] = text;
        if (text == "" || Index_NextTag == "" || Index_SearchTag.StartsWith("talk", StringComparison.Ordinal))
            return;
        string[] texts = text.Split('-');
        string[] tags = Index_NextTag.Split('-');
        if (texts.Length != tags.Length)
            return;
        DictionaryQuestion = new Dictionary<string, GameQuestionData>(StringComparer.Ordinal);
        for (int i = 0; i < tags.Length; i++)
        {
            string[] tag = tags[i].Split('@');
            DictionaryQuestion.TryAdd(tag[0], new GameQuestionData(tag[0], texts[i], tag.Length > 1 ? tag[1] : ""));
        }
    }
}

/// <summary>An answer to a question, for the player to choose.</summary>
/// <param name="QuestionTag">The block to which it leads.</param>
/// <param name="Condition">A flag that must be set, or the answer is not offered; empty for none.</param>
public sealed record GameQuestionData(string QuestionTag, string Text, string Condition)
{
    /// <summary>True if the player has chosen it before.</summary>
    public bool IsChecked { get; set; }

    public bool IsOffered(GameAutoSaveController flags)
    {
        if (Condition == "")
            return true;
        (string key, bool value) = GameAutoSaveController.SplitCondition(Condition, defaultValue: true);
        return flags.AutoParseCondition($"{key}:{value}");
    }
}
