using System.Collections;
using System.Globalization;
using Game.Framework;
using Game.Title;

namespace Game.Backend;

/// <summary>The story as the tables keep it: for each chapter a row with a column for each stage.</summary>
public sealed partial class AWS_APIManager
{
    private const int ExtraChapter = 999;

    private readonly HashSet<int> _ChapterDataCheck = [];           // chapters that are known to have a row

    /// <summary>The columns of the row are in <see cref="ClassChapterData.record"/>; there are none without a row.</summary>
    public IEnumerator GetChapterData(int chapterNo, Action<bool, ClassChapterData> result)
    {
        if (!bWriteFlg)
            yield break;
        var chapter = new ClassChapterData { chapterNo = chapterNo };
        yield return Ask("get-chapter-data", chapter);
        if (isSuccess)
            chapter.record = Row.First(jsonText);
        result(isSuccess, chapter);
    }

    /// <summary>Writes one stage as it is saved here, into the chapter's row or into a new one.</summary>
    public IEnumerator SendChapterData(int chapterNo, int stageNo, Action<bool> result)
    {
        if (!bWriteFlg)
        {
            result(true);
            yield break;
        }
        bool isThere = _ChapterDataCheck.Contains(chapterNo);
        if (!isThere)
        {
            yield return GetChapterData(chapterNo, (_, chapter) => isThere = chapter.record.Count > 0);
            if (!isSuccess)
            {
                result(false);
                yield break;
            }
        }
        string stage = PPManager.GetString(StageKey(chapterNo, stageNo));
        string change = ColumnChange.Write(ColumnChange.Set($"stage{stageNo}", stage));
        yield return isThere
            ? Ask("update-chapter-data", new ClassChapterData { chapterNo = chapterNo, updateSet = change })
            : Ask("create-chapter-data", new ClassChapterData { chapterNo = chapterNo, stageNo = stageNo, stageData = stage });
        bool isSent = isSuccess;
        if (isSent)
            _ChapterDataCheck.Add(chapterNo);
        CloudSaveManager.WriteData(PPKey.string_StoryChapter);
        CloudSaveManager.WriteData(PPKey.string_StoryChapter_Extra);
        result(isSent);
    }

    private static string StageKey(int chapterNo, int stageNo) =>
        PPKey.json_StoryNormalStage($"{(chapterNo == ExtraChapter ? "shuttle" : chapterNo.ToString(CultureInfo.InvariantCulture))}_{stageNo}");
}

public sealed record ClassChapterData : PlayerRecord
{
    public int chapterNo;
    public int stageNo;
    public string stageData = "";
    public string updateSet = "";
    public string insertClomuns = "";
    public string insertValues = "";

    /// <summary>The row as it was read; it is never sent.</summary>
    internal Row record = [];
}
