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

    /// <summary>Places that are split into several bundles. The first match is used.</summary>
    private static readonly (string Family, int Bundles)[] Families =
    [
        ("bg_couple", 4), ("bg_gambler", 2), ("bg_idol", 3), ("bg_lobby", 2), ("bg_manager", 2), ("bg_osotoug", 2), ("bg_osoto", 2), ("bg_wait", 3),
    ];

    /// <summary>The bundles of the pictures over the stage, by the start of their names.</summary>
    internal static readonly (string Beginning, string Bundle)[] Stills =
        [("still_", "still"), ("insert_", "insert"), ("zmbg_", "insert"), (GameItemsController.Mark, "story_item")];

    /// <summary>The bundles that every stage needs. The first stage needs only one, so that new players need not wait long.</summary>
    public static IReadOnlyList<string> Of(string stage) => stage switch
    {
        "1_1" => ["se_1_1"],
        "1_6" => [.. Common, "pv"],                     // the film after it
        _ => Common,
    };

    /// <summary>The bundle of a still, or of one of its layers.</summary>
    public static string OfStill(string name) =>
        Array.Find(Stills, still => name.StartsWith(still.Beginning, StringComparison.Ordinal)).Bundle ?? "insert";

    /// <summary>Reads what to play: "tag@sheet@block", or the id of a stage, from which the tag of its sheet follows.</summary>
    public static (string Tag, string Sheet, string StartTag) Split(string selector)
    {
        if (selector.Split('@') is [var tag, var sheet, .. var rest])
            return (tag, sheet, rest.Length > 0 ? rest[0] : "");
        string tagOfStage = StageId.Of(selector) switch
        {
            { IsExtra: true } => "gamecsv_shuttle",
            { IsSpecial: true } => "gamecsv_ss",
            { ChapterNumber: > 0 and var chapter } => $"gamecsv_{chapter:00}",
            _ => "",
        };
        return (tagOfStage, selector, "");
    }

    /// <summary>Whether a stage has a script. There can be stages on the chart that do not have one yet.</summary>
    public static bool IsWritten(string stage)
    {
        (string tag, string sheet, _) = Split(stage);
        return CachesText.CheckTag(tag) == TextLocation.Assetbundle || Assets.Exists($"{LanguageManager.GetCSVPath}/{tag}/{sheet}");
    }

    /// <summary>Finds the bundles that the rows of a script need, and the stages of its bad endings.</summary>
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
