using Game.Framework;

namespace Game.Story;

/// <summary>A stage that was read from its sheet: its blocks, and the settings, which are JSON in the first row of the block "s1".</summary>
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

    /// <summary>The blocks that all stages share.</summary>
    public GameDataDictionary CommonData { get; }

    public GameDataDictionary GameData { get; }

    public string StageIndex { get; }

    /// <summary>The items that the player has from the start, some with a condition ("item@flag").</summary>
    public List<string> ListDefaultItem { get; private set; } = [];

    public List<string> ListMoveableBackgrounds { get; private set; } = [];

    public List<string> ListCombinableItem { get; private set; } = [];

    public List<string> ListAutoTalk { get; private set; } = [];

    /// <summary>The stage whose interrogation continues in this one, with the remaining health.</summary>
    public string BeforeJinmonStage { get; private set; } = "";

    public string GameOverStage { get; private set; } = "";

    /// <summary>Whether the player has the bag and the notebook.</summary>
    public bool HasTools { get; private set; } = true;

    public string Start_Mode { get; } = "TalkMode";

    public string StartCSVTag { get; set; } = FirstBlock;

    public int StartCSVRow { get; set; }

    /// <summary>Returns null if the cell does not contain settings, but the actions of the row.</summary>
    internal static Header? ReadHeader(string cell) => cell.Contains("customtag", StringComparison.Ordinal) ? JsonRecord.Read<Header>(cell) : null;

    /// <summary>A list without its empty texts.</summary>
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
        firstRow.Dict_Actions.Clear();                  // parts of the JSON text were taken for actions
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

        /// <summary>Bundles that the stage needs in addition to those of its places.</summary>
        public string?[]? listAB;
    }
}
