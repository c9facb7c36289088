namespace Services;

/// <summary>A table of the back end, with the name that is used in its endpoints. Columns that are not listed are never written.</summary>
/// <param name="IsList">True if a player can have many rows in it. Otherwise he has one (or one for each chapter, where there are chapters).</param>
internal sealed record Table(string Name, bool IsList, params string[] Columns)
{
    public static readonly Table Player = new("user", false,
        "cloud_save_id", "refresh_token", "notifications_data", "rules_on_use", "official_works_confirm", "time_recent_futurer_roulette", "shop_confirm",
        "user_create_time", "platform", "read_news", "data_linkage_ver", "app_language", "last_login", "purchase_stone", "free_stone");

    public static readonly Table Chapter = new("chapter-data", false, Numbered("stage#", 40));

    public static readonly Table Present = new("present", true,
        "present_type", "stone_num", "stone_num_free", "present_num", "present_reason", "present_day_count", "receive_flg", "item_id", "from_admin");

    public static readonly Table SaveChange = new("prefs-sync", true, "prefs_key", "prefs_value");

    /// <summary>The row of the lobby also contains the state of the prize wheel: the game requests both under either name.</summary>
    private static readonly string[] HomeColumns =
    [
        "cs_button_unlok", "sp_button_unlok", "home_character", "home_background", "home_bgm",
        "roulette_state", "roulette_fix_no", "json_roulette_state", "fix_roulette", "time_recent_futurer_roulette",
    ];

    private static readonly Dictionary<string, Table> All = ((Table[])
    [
        Player, Chapter, Present, SaveChange,
        new("story-progress", false, "story_chapter", "story_chapter_extra", "true_end", "another_end", "story_end_flag", "special_stage", "reward_sns",
            "reward_sns_extra", "focus_story_no"),
        new("user-item-data", false, Numbered("item_#", 11)),
        new("user-home-setting", false, HomeColumns),
        new("user-gallery-data", false, "gallery_move_still", "gallery_profile", "gallery_sp_still", "gallery_still", "gallery_title_still",
            "gallery_tutorial"),
        new("user-campaign-state", false, [.. Numbered("campaign#_count", 99), .. Numbered("campaign#_dateReceived", 99)]),
        new("user-option-setting", false, "bgm_value", "se_value", "voice_value", "vibration", "text_speed", "download_voice", "screen_fixation",
            "notification"),
        new("user-gacha-info", false, "gacha_info", "gauge_value", "gacha_medal"),
        new("user-gacha-card", false),
        new("user-mission-count", false, "assist_count", "background_count", "call_bell_count", "costume_count", "exchange_item_count", "fever_count",
            "gacha_count",
            "gachabox_count", "garbage_count", "login_count", "roulette_count"),
        new("user-mission-daily-state", false, Numbered("mission#_state", 6)),
        new("user-mission-beginner-state", false, Numbered("mission#_state", 9)),
        new("user-mission-normal-state", false, "mission_data"),
        new("cloud-error", true, "error_text"),
        new("ticket-use-history", true, "use_num", "ticket_kind"),
        new("ticket-get-history", true, "get_num", "ticket_kind"),
        new("coin-use-history", true, "use_num", "use_kind"),
        new("exchange-history", true, "store_id"),
        new("archive-history", true, "spot_no", "archive_no"),
        new("collection-history", true, "spot_no", "collection_no"),
        new("rank-history", true, "rank"),
        new("mission-reward-history", true, "mission_type", "mission_key"),
        new("bulk-mission-reward-history", true, "mission_data"),
        new("gacha-history", true, "card_id", "piece_no"),
        new("bulk-gacha-history", true, "gacha_get_data"),
        new("use-history", true, "use_num", "use_reason", "country"),
        new("free-use-history", true, "use_num", "use_reason"),
        new("free-stone-history", true, "item_num", "platform", "give_reason"),
        new("free-stone-history-bulk", true, "item_num", "platform", "give_reason"),
    ]).ToDictionary(table => table.Name);

    public static Table? Named(string name) => All.GetValueOrDefault(name == "user-roulette-state" ? "user-home-setting" : name);

    private static string[] Numbered(string pattern, int count) => [.. Enumerable.Range(1, count).Select(number => pattern.Replace("#", $"{number}"))];
}
