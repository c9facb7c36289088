using Game.Framework;

namespace Game.Story;

/// <summary>All chapters and special stories, in the order in which they are shown.</summary>
public sealed class SODB_StoryChapterTitle : SODB_Manager<StoryChapterTitle>
{
    public StoryChapterTitle? SelectData(string storyNo) => SODataBase.Find(row => row.StoryNo == storyNo);
}

public sealed class StoryChapterTitle : SODBListManager
{
    public string Index = "";

    /// <summary>"3_0" is chapter 3, "4.5_0" the extra chapter, "SS0" the list of special stories, "SS2" one of these.</summary>
    public string StoryNo = "";

    /// <summary>Its number, as displayed.</summary>
    public string Chapter = "";
    public string Title = "";
}
