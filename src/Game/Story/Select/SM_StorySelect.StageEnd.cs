using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Game.Story;

/// <summary>What happens when the player comes back from a stage, and how a chapter opens.</summary>
public sealed partial class SM_StorySelect
{
    private const float LookSeconds = 1f;

    public void Interruption_NormalStory(string stage)
    {
        if (Progress.GetStoryNormalStage_Json(stage) is { } record && record.Release != StageReleaseLevel.Cleared)
            Progress.SetStoryNormalStageRelease(stage, StageReleaseLevel.Opened, sync: true);
        UpdateDisplayingStageCells();
    }

    /// <summary>Each animation here blocks taps by itself; between them, and at the end, the player can use the chart.</summary>
    public IEnumerator EndNormalStory(string stage)
    {
        Run(Set_DB_Stage(stage));
        UpdateDisplayingStageCells();
        Update_StageSelectfooter();
        AWS_APIManager.AWS_APIManagerInstance?.UpdateUserKeyValueData(PPKey.string_Gallery_TitleStill, null);
        if (Progress.IsChapterOver(stage))
        {
            yield return NextChapterOpen();
            yield return ShowReward(stage);
        }
        else if (StageDataManager.SODB_StoryStatus.SODataBase.Find(row => row.StoryNo == stage)?.StoryType is "" or "side")
        {
            yield return OfferNextStage(stage);
        }
    }

    /// <summary>Shows the chapter that has opened, and goes to the stage with which the story continues. If none has opened, the chart stays where it is.</summary>
    public IEnumerator NextChapterOpen()
    {
        if (Progress.NewChapters is not [.., var chapter])
            yield break;
        Run(Set_DB_Chapter(StageId.NumberOf(chapter)));
        if (Progress.NewChapters.Contains(StageId.ExtraChapter))
        {
            Run(Set_DB_Chapter(AWS_APIManager.ExtraChapter));
            yield return Extra_ReleaseDirection();
        }
        yield return ChapterKeyUnLockAnimation(chapter);
        GoOn();
    }

    /// <summary>Breaks the lock of a chapter, while everything else is darkened.</summary>
    public IEnumerator ChapterKeyUnLockAnimation(string chapter)
    {
        Progress.NewChapters.Clear();
        Node? cell = goParentChapterCell.Children.FirstOrDefault(child => child.Active && child.Name == chapter);
        if (cell?.Find("Image/Lock_Animation_Prf")?.Get<Lock_Animation>() is not { } theLock)
            yield break;                                // not on the screen: there is nothing to animate
        using IDisposable taps = Taps.Block();
        Node? shade = GC_PopupController.ShowCustomPopup("PopUp_MaskOnShadow");
        var mask = shade.Get<PopUp_MaskOnShadow>()!;
        mask.InitSetting(theLock.Node.WorldPosition);
        mask.Start_ShadowAnimation_in();
        theLock.Init();
        cell.Get<StorySelect_ChapterText_Animation>()!.PlayAnimation_ChapterText();
        yield return Waits.For(theLock.PlayAnimation_UnLock);
        yield return Waits.For(mask.Start_ShadowAnimation_out);
        GC_PopupController.CloseCustomPopup(ref shade);
    }

    /// <summary>Shows on a black screen that the extra chapter is unlocked, and waits for a tap.</summary>
    public IEnumerator Extra_ReleaseDirection()
    {
        Node? card = GC_PopupController.ShowCustomPopup("ShuttleStage_UnLockAnim", playSound: false);
        Progress.NewChapters.Remove(StageId.ExtraChapter);
        DO_UpdateData();
        Run(scrollView.JumpCell(Get_FocusStageChapterIndex()));
        yield return Waits.For(card.Get<ShuttleStage_UnLockAnimCon>()!.ShowAnimation);
        Progress.isBlackScreen = false;
        Image_BlackScreen.Alpha = 0f;
        AppScene.HeaderMng?.SetHeaderEnable(true, 0.1f);
        GC_PopupController.CloseCustomPopup(ref card);
    }

    /// <summary>Scrolls the chart to the stage with which the story continues, if there is one.</summary>
    private void GoOn()
    {
        Focus = Progress.StageAfter(Focus) ?? Focus;
        if (ComparisonChapterNo())
            UpdateDisplayingStageCells();
        else
            CreateChapterScroll(() => scrollView.Select(Get_FocusStageChapterIndex()));
    }

    /// <summary>Marks the way through the first chapter as taken, so that it is drawn on the first visit.</summary>
    private void ChapterOne_Clear()
    {
        string stage = OpeningChapter.Last;
        Progress.SetStoryNormalStageRelease(stage, StageReleaseLevel.Cleared, sync: true);
        while (stage != OpeningChapter.First && Progress.GetStoryNormalStage_Json(stage)?.FromStages is [var from, ..])
        {
            Progress.SetFlag_StageClear(from.FromStageNo, stage, lineAnimation: false, debug: false, sync: true);
            stage = from.FromStageNo;
        }
        DO_UpdateData();
    }

    /// <summary>Draws the way that was taken, and offers the stage to which it leads.</summary>
    private IEnumerator OfferNextStage(string stage)
    {
        string? next = Progress.GetStoryNormalStage_Json(stage)?.NextStages.Find(way => way.Flag)?.NextStageNo;
        StoryCellView? target = displayingStoryCellViewsList.Find(cell => cell.this_StoryStatus.StoryNo == Progress.Destination_StoryNo);
        Sequence? way = Progress.IsLineAnimFlag && next is not null ? target?.Return_LineAnim() : null;
        if (way is not null)
        {
            using IDisposable taps = Taps.Block();
            yield return way.Play();
        }
        Progress.IsLineAnimFlag = false;                // it may still be set for a stage that this chart does not show
        if (next is null || GC_PopupController.isPopupShowing)          // he is told to go ashore: it is a new day, or his save has moved
            yield break;
        if (IsKeyToBeExplained(next))
            Lesson.TutorialStart_Index20();
        else
            OnClickStageCell(next, isGoToCell: way is null, isAnimation: way is null);
    }

    /// <summary>It is the first stage that costs a key, and the player has not been told yet where keys come from.</summary>
    private bool IsKeyToBeExplained(string stage) =>
        stage == Tutorial_StorySelect.FirstWithKey && Lesson.Get_Tutorial_StorySelectStatus() == Tutorial_StorySelect.Tut_SS_Status.PlayingChapter2;

    /// <summary>Waits until the player can use the chart. Then it says what the chapter has brought.</summary>
    private IEnumerator ShowReward(string stage)
    {
        yield return Waits.Until(IsFree);
        yield return Waits.Seconds(LookSeconds);        // at the chapter that has opened
        yield return Waits.Until(IsFree);
        MissionManager.Instance?.Update_MissionState();
        if (MissionManager.Instance?.AchievedList.Find(mission => mission.PPkey_Path == PPKey.json_StoryNormalStage(stage)) is { } mission)
            AppScene.instance?.ShowOverflowNotice(Get_UIText("Chapter_Reward").Replace("%A", MissionManager.RewardText(mission.Gives), StringComparison.Ordinal));

        static bool IsFree() => Taps.Enabled && !GC_PopupController.isPopupShowing;
    }

    private static IEnumerator Set_DB_Chapter(int number)
    {
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            yield return backend.SendChapterData(number, 1, _ => { });
    }
}
