namespace Game.Story;

public enum enumTextNextType
{
    None = 0,
    NextTag = 1,
    Question = 2,
    GetItem = 3,
    GetArchive = 4,
    GetGalleryCard = 5,
    StageEnd = 6,
    SS = 7,
    GameOver = 8,
    MiniGame = 9,
    SpecialStory = 10,
    ChapterAnimation = 11,
    SpineAnimation = 12,
    LoadBG = 13,
    ActiceSoubi = 14,
    CustomizeAction = 15,
    JinmonTeiji = 16,
}

/// <summary>What follows after a block, by the start of its next tag.</summary>
public static class NextTag
{
    /// <summary>The first match is used.</summary>
    private static readonly (Func<string, bool> Fits, enumTextNextType Kind)[] Rules =
    [
        (tag => tag == "", enumTextNextType.None),
        (Begins("ssback"), enumTextNextType.SS),
        (tag => tag == "minigame", enumTextNextType.MiniGame),
        (tag => tag == "special_story", enumTextNextType.SpecialStory),
        (tag => tag[0] == 'q' && tag.Contains('-'), enumTextNextType.Question),
        (Begins("csv", "ge"), enumTextNextType.StageEnd),
        (Begins("ig"), enumTextNextType.GetItem),
        (Begins("ar-"), enumTextNextType.GetArchive),
        (Begins("gc-"), enumTextNextType.GetGalleryCard),
        (Begins("chaptitle"), enumTextNextType.ChapterAnimation),
        (Begins("spine#"), enumTextNextType.SpineAnimation),
        (Begins("bg#"), enumTextNextType.LoadBG),
        (Begins("spine_start#"), enumTextNextType.None),
        (Begins("ed", "gameover"), enumTextNextType.GameOver),
        (Begins("ca"), enumTextNextType.CustomizeAction),
        (Begins("teiji"), enumTextNextType.JinmonTeiji),
        (_ => true, enumTextNextType.NextTag),
    ];

    public static enumTextNextType KindOf(string tag) => Array.Find(Rules, rule => rule.Fits(tag)).Kind;

    private static Func<string, bool> Begins(params string[] beginnings) =>
        tag => Array.Exists(beginnings, beginning => tag.StartsWith(beginning, StringComparison.Ordinal));
}
