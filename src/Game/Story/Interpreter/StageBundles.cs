using Game.Framework;

namespace Game.Story;

/// <summary>Finds out which bundles a stage needs, from its id and its script.</summary>
public static class StageBundles
{
    private const string HeaderRow = "BGM";

    private static readonly string[] Common =
    [
        "bg_white", "bg_black", "zmbg", "bg_spine", "zmbg_spine", "answers", "story_character", "story_item", "story_talkchara", "story_common",
        "chara", "gameanimation", "log_icon", "se", "spine_chara", "spine_bg", "ui", "home_atlas_popup", "sns_share", "campaign",
    ];

    /// <summary>Places that lie in several bundles; the first family that fits counts.</summary>
    private static readonly (string Family, int Bundles)[] Families =
    [
        ("bg_couple", 4), ("bg_gambler", 2), ("bg_idol", 3), ("bg_lobby", 2), ("bg_manager", 2), ("bg_osotoug", 2), ("bg_osoto", 2), ("bg_wait", 3),
    ];

    /// <summary>Where pictures over the stage lie, by how their names begin.</summary>
    internal static readonly (string Beginning, string Bundle)[] Stills =
        [("still_", "still"), ("insert_", "insert"), ("zmbg_", "insert"), (GameItemsController.Mark, "story_item")];

    /// <summary>What every stage needs. The first one needs little, so that a new player waits for little.</summary>
    public static IReadOnlyList<string> Of(string stage) => stage switch
    {
        "1_1" => ["se_1_1"],
        "1_6" => [.. Common, "pv"],                     // the film after it
        _ => Common,
    };

    /// <summary>The bundle of a still, or of one of its layers.</summary>
    public static string OfStill(string name) =>
        Array.Find(Stills, still => name.StartsWith(still.Beginning, StringComparison.Ordinal)).Bundle ?? "insert";

    /// <summary>Which sheet is loaded before a stage opens, by its tag and name.</summary>
    public static (string Tag, string Sheet) SheetOf(string stage)
    {
        if (stage.StartsWith("gamecsv_archive", StringComparison.Ordinal) && stage.Split('@') is [var tag, var sheet, ..])
            return (tag, sheet);
        if (stage.StartsWith("shuttle_", StringComparison.Ordinal))
            return ("gamecsv_shuttle", stage);
        if (stage.StartsWith("ss", StringComparison.Ordinal))
            return ("gamecsv_ss", stage);
        return (stage != "" && char.IsAsciiDigit(stage[0]) ? $"gamecsv_0{stage[0]}" : "", stage);
    }

    /// <summary>What is played, and from where: "tag@sheet@block" says it all, else the id tells the tag.</summary>
    public static (string Tag, string Sheet, string StartTag) Split(string selector)
    {
        if (selector.Split('@') is [var tag, var sheet, .. var rest])
            return (tag, sheet, rest.Length > 0 ? rest[0] : "");
        if (selector.StartsWith("SS", StringComparison.Ordinal))
            return ("gamecsv_ss", selector, "");
        return (selector.StartsWith("shuttle_", StringComparison.Ordinal) ? "gamecsv_shuttle" : $"gamecsv_0{selector.Split('_')[0]}", selector, "");
    }

    /// <summary>A stage can be on the chart before it has a script.</summary>
    public static bool IsWritten(string stage)
    {
        (string tag, string sheet, _) = Split(stage);
        return CachesText.CheckTag(tag) == TextLocation.Assetbundle || Assets.Exists($"{LanguageManager.GetCSVPath}/{tag}/{sheet}");
    }

    /// <summary>The bundles that the rows of a script name, and the stages that tell how this one was lost.</summary>
    public static (List<string> Bundles, string[] LostStages) ProcessCSVData(IEnumerable<GameCSVData> rows)
    {
        var bundles = new List<string>();
        var lostStages = new List<string>();
        foreach (GameCSVData row in rows.Where(row => row.Index_BGM != HeaderRow))
        {
            if (row.Index_SearchTag is "s1" or "s1-e" && JsonRecord.Read<GameStageData.Header>(row.Index_CustomTag) is { } header)
            {
                bundles.AddRange(GameStageData.Filled(header.listAB).SelectMany(FilmBundles.With));
                bundles.AddRange(GameStageData.Filled(header.listbg).SelectMany(name => Family(name.Split('@')[0])));
                if (header.gameover_stage.HasValue())
                    lostStages.Add(header.gameover_stage);
            }
            bundles.AddRange(InRow(row));
            if (row.NextTagType == enumTextNextType.StageEnd)
                lostStages.AddRange(row.Index_NextTag.Split('@').Select(way => way.Split('#')[0]).Where(StageExit.IsGameOver).Select(StageExit.StageOf));
        }
        return (bundles, [.. lostStages.Distinct()]);
    }

    private static IEnumerable<string> InRow(GameCSVData row)
    {
        string music = row.Index_BGM.Trim();
        if (music != "" && music != "no" && !music.StartsWith("no*", StringComparison.Ordinal))
        {
            string name = music.Split('*') is [_, { Length: > 0 } later, ..] ? later : music;
            foreach (string piece in GameSoundController.PiecesOf(name))
                yield return $"bgm_{piece.ToLowerInvariant()}";
        }
        if (row.Index_Voice != "")
            yield return GlobalGameSetting.ParseVoiceABTag(row.Index_Voice);
        if (row.Index_Bg is not ("" or "bg_horizon5"))
            yield return row.Index_Bg;
        if (row.Index_Illust != "")
            yield return OfStill(row.Index_Illust);
    }

    private static IEnumerable<string> Family(string background)
    {
        if (background == "btn_map")
            return [];
        (string family, int bundles) = Array.Find(Families, row => background.StartsWith(row.Family, StringComparison.Ordinal));
        return family is null ? [background] : Enumerable.Range(1, bundles).Select(number => $"{family}_{number}");
    }
}
