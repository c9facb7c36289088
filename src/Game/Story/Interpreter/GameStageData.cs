using Game.Framework;

namespace Game.Story;

/// <summary>A stage, ready to be played: its blocks, and the settings that stand as JSON in the first row of its block "s1".</summary>
public sealed class GameStageData
{
    private const string FirstBlock = "s1";

    public GameStageData(GameDataDictionary commonData, GameDataDictionary gameData, string stageIndex)
    {
        CommonData = commonData;
        GameData = gameData;
        StageIndex = stageIndex;
        if (gameData.TryGetValue(FirstBlock, out List<GameCSVData>? rows) && ReadHeader(rows[0].Index_CustomTag) is { } header)
            Apply(header, rows[0]);
    }

    /// <summary>The talks that all stages share.</summary>
    public GameDataDictionary CommonData { get; }

    public GameDataDictionary GameData { get; }

    public string StageIndex { get; }

    /// <summary>Items that the player has from the start, some of them under a condition ("item@flag").</summary>
    public List<string> ListDefaultItem { get; private set; } = [];

    public List<string> ListMoveableBackgrounds { get; private set; } = [];

    public List<string> ListCombinableItem { get; private set; } = [];

    public List<string> ListAutoTalk { get; private set; } = [];

    /// <summary>The stage whose interrogation goes on in this one, with what is left of the health.</summary>
    public string BeforeJinmonStage { get; private set; } = "";

    public string GameOverStage { get; private set; } = "";

    /// <summary>Whoever walks about has a bag and takes notes.</summary>
    public bool HasTools { get; private set; } = true;

    public string Start_Mode { get; } = "TalkMode";

    public string StartCSVTag { get; set; } = FirstBlock;

    public int StartCSVRow { get; set; }

    /// <summary>Null for a text that is no header: the cell can also hold the row's own actions.</summary>
    internal static Header? ReadHeader(string cell) => cell.Contains("customtag", StringComparison.Ordinal) ? JsonRecord.Read<Header>(cell) : null;

    /// <summary>A list of the header without its empty texts.</summary>
    internal static List<string> Filled(string?[]? texts) => [.. (texts ?? []).OfType<string>().Where(text => text != "")];

    private void Apply(Header header, GameCSVData firstRow)
    {
        ListDefaultItem = Filled(header.listitem);
        ListMoveableBackgrounds = Filled(header.listbg);
        ListCombinableItem = Filled(header.listcombine);
        ListAutoTalk = Filled(header.listautotalk);
        BeforeJinmonStage = header.zinmon_before_stage ?? "";
        GameOverStage = header.gameover_stage ?? "";
        HasTools = header.has_tools;
        firstRow.Dict_Actions.Clear();                  // what looked like actions in the JSON text
        firstRow.Index_CustomTag = (header.customtag ?? "").Replace('\n', '@');
    }

    internal sealed class Header
    {
        public string?[]? listitem;
        public string?[]? listbg;
        public string?[]? listcombine;
        public string?[]? listautotalk;
        public string? zinmon_before_stage;
        public string? gameover_stage;
        public string? customtag;
        public bool has_tools = true;

        /// <summary>Bundles that the stage needs beside those of its backgrounds.</summary>
        public string?[]? listAB;
    }
}
