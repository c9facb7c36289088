using System.Collections;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Game.Story;

/// <summary>What follows when the player comes back from a stage, and how a chapter opens.</summary>
public sealed partial class SM_StorySelect
{
    /// <summary>The back end counts it among the chapters.</summary>
    private const int ExtraChapterNumber = 999;
    private const string BothChapters = "6_0";
    private const string FirstOfExtraChapter = "shuttle_1";

    /// <summary>They lead on to the next chapter, though the true way is another.</summary>
    private static readonly string[] OtherLastStages = ["4_23", "5_37", "2_21"];

    public void Interruption_NormalStory(string stage)
    {
        if (Progress.GetStoryNormalStage_Json(stage) is { } record && record.Release != StageReleaseLevel.Cleared)
            Progress.SetStoryNormalStageRelease(stage, StageReleaseLevel.Opened, sync: true);
        UpdateDisplayingStageCells();
    }

    public void EndNormalStory(string stage)
    {
        Run(Set_DB_Stage(stage));
        UpdateDisplayingStageCells();
        Update_StageSelectfooter();
        string type = StageDataManager.SODB_StoryStatus.SODataBase.Find(row => row.StoryNo == stage)?.StoryType ?? "end";
        if (type is "truerute" or "trueend")
            Run(TellReward(stage));
        if (OtherLastStages.Contains(stage) || type == "truerute" && stage != "shuttle_13")
            NextChapterOpen(stage);
        else if (type is "" or "side")
            OfferNextStage(stage);
        else
            Reach(type);
        UpdateDisplayingStageCells();
        AWS_APIManager.AWS_APIManagerInstance?.UpdateUserKeyValueData(PPKey.string_Gallery_TitleStill, null);
    }

    /// <summary>Opens the chapter after this stage's, if it is still closed.</summary>
    public void NextChapterOpen(string stage, Action? endAction = null)
    {
        int number = NumberOf(stage.Split('_')[0]) + 1;
        string chapter = $"{number}_0";
        if (Progress.Get_ChapterRelease(chapter) || number > PPKey.MAX_DATA_CHAPTER)
        {
            TapEnable();
            GC_PopupController.PopupClose(isAll: true);
            return;
        }
        Run(Set_DB_Chapter(number));
        if (chapter != BothChapters)
        {
            ChapterKeyUnLockAnimation(chapter, isTapEnable: true, endAction);
            return;
        }
        Run(Set_DB_Chapter(ExtraChapterNumber));
        Extra_ReleaseDirection(chapter);
    }

    /// <summary>All but the chapter's lock lies in the shade while it breaks; then the strip moves on to the chapter.</summary>
    public void ChapterKeyUnLockAnimation(string chapter, bool isTapEnable, Action? endAction = null)
    {
        Progress.Set_ChapterRelease(chapter, true);
        Node? cell = goParentChapterCell.Children.FirstOrDefault(child => child.Active && child.Name == chapter);
        if (cell?.Find("Image/Lock_Animation_Prf")?.Get<Lock_Animation>() is not { } theLock)
        {
            CreateChapterScroll(scrollView.SelectNextCell, endAction);         // out of sight: nothing can be shown
            TapEnable();
            return;
        }
        Node? shade = GC_PopupController.ShowCustomPopup("PopUp_MaskOnShadow");
        var mask = shade.Get<PopUp_MaskOnShadow>()!;
        mask.InitSetting(theLock.Node.WorldPosition);
        mask.Start_ShadowAnimation_in();
        theLock.Init();
        theLock.PlayAnimation_UnLock(() => mask.Start_ShadowAnimation_out(() =>
        {
            GC_PopupController.CloseCustomPopup(ref shade);
            CreateChapterScroll(scrollView.SelectNextCell, endAction);
            if (isTapEnable)
                TapEnable();
        }));
        cell.Get<StorySelect_ChapterText_Animation>()!.PlayAnimation_ChapterText();
    }

    /// <summary>Out of the dark comes the extra chapter, and with it the next one.</summary>
    public void Extra_ReleaseDirection(string chapter)
    {
        Node? card = GC_PopupController.ShowCustomPopup("ShuttleStage_UnLockAnim", playSound: false);
        Progress.Set_ChapterRelease(ExtraChapter, true);
        DO_UpdateData();
        Run(scrollView.JumpCell(5));
        card.Get<ShuttleStage_UnLockAnimCon>()!.ShowAnimation(() =>
        {
            Progress.isBlackScreen = false;
            Image_BlackScreen.Alpha = 0f;
            AppScene.HeaderMng?.SetHeaderEnable(true, 0.1f);
            GC_PopupController.CloseCustomPopup(ref card);
            ChapterKeyUnLockAnimation(chapter, isTapEnable: false, () =>
            {
                Focus = FirstOfExtraChapter;
                CreateChapterScroll(scrollView.SelectShuttleStage);
                TapEnable();
            });
        });
    }

    /// <summary>Whoever comes from the lobby finds open what his stages have earned, without a celebration.</summary>
    public void ExceptionalChapterReleaseFlag(string stage)
    {
        int chapter = NumberOf(stage.Split('_')[0]);
        if (chapter is 0 or >= PPKey.MAX_DATA_CHAPTER)
            return;
        string next = $"{chapter + 1}_0";
        bool isOver = Progress.Get_ChapterLastStageStatus_True($"{chapter}_0") == enumStageStatus.Clear || OtherLastStages.Contains(stage);
        if (!isOver || Progress.Get_ChapterRelease(next))
            return;
        Progress.Set_ChapterRelease(next, true);
        if (next != BothChapters)
            return;
        Progress.Set_ChapterRelease(ExtraChapter, true);
        SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect, SceneSeconds);
    }

    /// <summary>The first visit: the way through the first chapter is drawn, and the second one opens.</summary>
    private IEnumerator StartTutorial(string stage)
    {
        ChapterOne_Clear();
        yield return Waits.Seconds(1f);
        NextChapterOpen(stage);
        Focus = StageDataManager.SODB_StoryStatus.SODataBase[6].StoryNo;
    }

    private void ChapterOne_Clear()
    {
        string stage = StageDataManager.SODB_StoryStatus.SODataBase[5].StoryNo;
        Progress.SetStoryNormalStageRelease(stage, StageReleaseLevel.Cleared, sync: true);
        while (stage != OpeningChapter.First && Progress.GetStoryNormalStage_Json(stage)?.FromStages is [var from, ..])
        {
            Progress.SetFlag_StageClear(from.FromStageNo, stage, lineAnimation: false, debug: false, sync: true);
            stage = from.FromStageNo;
        }
        DO_UpdateData();
    }

    /// <summary>Draws the way that was taken, and offers the stage to which it leads.</summary>
    private void OfferNextStage(string stage)
    {
        string? next = Progress.GetStoryNormalStage_Json(stage)?.NextStages.Find(way => way.Flag)?.NextStageNo;
        bool isDrawn = Progress.IsLineAnimFlag;
        StoryCellView? target = displayingStoryCellViewsList.Find(cell => cell.this_StoryStatus.StoryNo == Progress.Destination_StoryNo);
        if (isDrawn && next is not null && target?.Return_LineAnim(() => Arrive(next, isThere: true)) is { } way)
        {
            way.Play();
            return;
        }
        Progress.IsLineAnimFlag = false;                // left by a stage that this chart does not show
        if (next is not null)
            Arrive(next, isThere: false);
        else
            TapEnable();
    }

    private void Arrive(string stage, bool isThere)
    {
        TapEnable();
        if (stage == Tutorial_StorySelect.FirstWithKey && Lesson.Get_Tutorial_StorySelectStatus() == Tutorial_StorySelect.Tut_SS_Status.PlayingChapter2)
            Lesson.TutorialStart_Index20();
        else
            OnClickStageCell(stage, isGoToCell: !isThere, isAnimation: !isThere);
    }

    /// <summary>Says what waits among the missions for whoever has read a chapter, as soon as the chart is his again.</summary>
    private IEnumerator TellReward(string stage)
    {
        yield return Waits.Until(() => Taps.Enabled && !GC_PopupController.isPopupShowing);
        MissionManager.Instance?.Update_MissionState();
        if (MissionManager.Instance?.AchievedList.Find(mission => mission.PPkey_Path == PPKey.json_StoryNormalStage(stage)) is { } mission)
            AppScene.instance?.ShowOverflowNotice(Get_UIText("Chapter_Reward").Replace("%A", MissionManager.RewardText(mission.Gives), StringComparison.Ordinal));
    }

    /// <summary>Some ends are remembered for good.</summary>
    private static void Reach(string type)
    {
        string flag = type switch { "anotherend" => PPKey.bool_AnotherEnd, "trueend" => PPKey.bool_TrueEnd, _ => "" };
        if (flag != "" && !PPManager.GetBool(flag))
            PPManager.SetBool(flag, true, autoSync: true);
        TapEnable();
    }

    private static IEnumerator Set_DB_Chapter(int number)
    {
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            yield return backend.SendChapterData(number, 1, _ => { });
    }
}
