using System.Text.Json.Serialization;
using System.Text.RegularExpressions;
using Game.Framework;

namespace Game.Backend;

/// <summary>A change to one column of a row. The back end binds the value as a parameter, so no text can be executed as SQL.</summary>
public sealed partial record ColumnChange
{
    /// <summary>All columns that the game may change; "#" stands for a number.</summary>
    private static readonly HashSet<string> Known =
    [
        "app_language", "refresh_token",
        "stage#",
        "story_chapter", "story_chapter_extra", "true_end", "another_end", "story_end_flag", "special_stage", "reward_sns", "reward_sns_extra",
        "focus_story_no",
        "item_#",
        "gallery_move_still", "gallery_profile", "gallery_sp_still", "gallery_still", "gallery_title_still", "gallery_tutorial",
        "campaign#_count", "campaign#_dateReceived",
        "roulette_state", "roulette_fix_no", "json_roulette_state", "fix_roulette", "time_recent_futurer_roulette",
    ];

    private ColumnChange(string name)
    {
        if (!Known.Contains(Numbers().Replace(name, "#")))
            throw new ArgumentException($"Unknown column \"{name}\".", nameof(name));
        column = name;
    }

    public string column { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? value { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public int? add { get; init; }

    public static ColumnChange Set(string column, string value) => new(column) { value = value };

    /// <summary>The changes as JSON, for a request.</summary>
    public static string Write(params IEnumerable<ColumnChange> changes) => JsonRecord.Write(changes.ToArray());

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Numbers();
}
