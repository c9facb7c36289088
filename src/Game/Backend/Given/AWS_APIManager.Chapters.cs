// These members work, but the game itself does not call them.

using System.Collections;
using System.Globalization;
using Game.Framework;

namespace Game.Backend;

/// <summary>Reads and writes all chapters, one after another.</summary>
public sealed partial class AWS_APIManager
{
    private const float ChapterPauseSeconds = 1f;

    public IEnumerator IEnumerator_GetAllChapterData(Action<bool, List<ClassChapterData>> result)
    {
        if (!bWriteFlg)
            yield break;
        var chapters = new List<ClassChapterData>();
        bool isRead = true;
        yield return ReadChapterList();
        foreach (int number in ChapterNumbers())
        {
            yield return GetChapterData(number, (success, chapter) =>
            {
                isRead = success;
                if (success)
                    chapters.Add(chapter);
            });
            if (!isRead)
                break;
        }
        result(isRead, chapters);
    }

    /// <summary>Goes through all chapters, but sends nothing, because <see cref="SendChapterAllData"/> does not either.</summary>
    public IEnumerator UpdateAllChapterData(Action<bool> result)
    {
        if (!bWriteFlg)
        {
            result(true);
            yield break;
        }
        bool isSent = true;
        yield return ReadChapterList();
        foreach (int number in ChapterNumbers())
        {
            yield return SendChapterAllData(number, success => isSent = success);
            if (!isSent)
                break;
            yield return Waits.Seconds(ChapterPauseSeconds);
        }
        result(isSent);
    }

    private static IEnumerator ReadChapterList()
    {
        yield return Waits.For(done => TextLoader.Caches("storyselect", "StorySelect_ChapterTitle", done));
    }

    /// <summary>The chapters that have a row, which are all except the special stories.</summary>
    private static IEnumerable<int> ChapterNumbers() => TextLoader.Load<ChapterTitle>("storyselect", "StorySelect_ChapterTitle")
        .Select(title => title.StoryNo)
        .Where(story => story != "0_0" && !story.StartsWith("SS", StringComparison.Ordinal))
        .Select(story => story == "4.5_0" ? ExtraChapter : int.Parse(story.Split('_')[0], CultureInfo.InvariantCulture));

    private sealed class ChapterTitle
    {
        public string StoryNo { get; set; } = "";
    }
}
