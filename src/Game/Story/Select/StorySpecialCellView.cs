using Game.Ui;

namespace Game.Story;

/// <summary>A special story on the shelf.</summary>
public sealed class StorySpecialCellView : StorySelectBase
{
    // Set by the template
    public UIButton btnMain = null!;
    public Node goStageLock = null!;
    public Node goStageToCome = null!;
    public Image stageselect_masu_check = null!;

    public void SetCell(StoryChapterTitle story)
    {
        ResetCell();
        Node.Name = story.StoryNo;
        btnMain.Get<Image>()!.Sprite = SM_StorySelect.AtlasOf($"stageselect_spstory_{story.StoryNo}_jp");
        Update_CellStatus(story);
    }

    public void ResetCell()
    {
        stageselect_masu_check.Alpha = 0f;
        btnMain.RemoveAllListeners();
        goStageLock.Active = true;
    }

    public void Update_CellStatus(StoryChapterTitle story)
    {
        int status = Progress.GetStorySpecialStageRelease(story.StoryNo);
        goStageLock.Active = status <= 0;
        goStageToCome.Active = !StageBundles.IsWritten(story.StoryNo);
        stageselect_masu_check.Alpha = status == 2 ? 1f : 0f;
    }
}
