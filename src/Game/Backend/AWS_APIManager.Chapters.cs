using System.Collections;
using System.Globalization;
using Game.Framework;
using Game.Title;

namespace Game.Backend;

/// <summary>The story in the tables: one row for each chapter, with one column for each stage.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>The back end's number for the extra chapter.</summary>
    public const int ExtraChapter = 999;

    private readonly HashSet<int> _ChapterDataCheck = [];           // chapters whose rows are known to exist

    /// <summary>Reads a chapter's row into <see cref="ClassChapterData.record"/>, which stays empty if there is none.</summary>
    public IEnumerator GetChapterData(int chapterNo, Action<bool, ClassChapterData> result)
    {
        if (!bWriteFlg)
            yield break;
        var chapter = new ClassChapterData { chapterNo = chapterNo };
        yield return PostToTables("get-chapter-data", chapter);
        if (isSuccess)
            chapter.record = Row.First(jsonText);
        result(isSuccess, chapter);
    }

    /// <summary>Writes the saved state of one stage into the chapter's row, which is created if necessary.</summary>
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
            ? PostToTables("update-chapter-data", new ClassChapterData { chapterNo = chapterNo, updateSet = change })
            : PostToTables("create-chapter-data", new ClassChapterData { chapterNo = chapterNo, stageNo = stageNo, stageData = stage });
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

    /// <summary>The row as it was read. It is never sent.</summary>
    internal Row record = [];
}
