using System.Globalization;

namespace Game.Story;

/// <summary>The id of a stage in its parts: "1_3" is the third stage of the chapter "1_0", "shuttle_3" one of the extra chapter, "SS3" a special story.</summary>
/// <param name="Chapter">The id of its chapter; "0_0" if it belongs to none.</param>
public readonly record struct StageId(string Chapter, int Number)
{
    public const string ExtraChapter = "4.5_0";

    /// <summary>The chapter that lists all special stories.</summary>
    public const string SpecialStories = "SS0";

    private const string ExtraStages = "shuttle";
    private const string SpecialMark = "SS";

    public bool IsExtra => Chapter == ExtraChapter;

    public bool IsSpecial => Chapter == SpecialStories;

    /// <inheritdoc cref="NumberOf"/>
    public int ChapterNumber => NumberOf(Chapter);

    /// <summary>Upper and lower case do not matter.</summary>
    public static StageId Of(string stage)
    {
        if (stage.StartsWith(SpecialMark, StringComparison.OrdinalIgnoreCase))
            return new StageId(SpecialStories, Read(stage[SpecialMark.Length..]));
        string[] parts = stage.Split('_');
        string chapter = parts[0].Equals(ExtraStages, StringComparison.OrdinalIgnoreCase) ? ExtraChapter : $"{Read(parts[0])}_0";
        return new StageId(chapter, Read(parts.ElementAtOrDefault(1) ?? ""));
    }

    /// <summary>The number of a chapter: 3 for "3_0". The extra chapter and the special stories have none; it is 0 then.</summary>
    public static int NumberOf(string chapter) => Read(chapter.Split('_')[0]);

    /// <summary>The id of the first stage of a chapter.</summary>
    public static string FirstOf(string chapter) => $"{(chapter == ExtraChapter ? ExtraStages : NumberOf(chapter))}_1";

    private static int Read(string number) => int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int value) ? value : 0;
}
