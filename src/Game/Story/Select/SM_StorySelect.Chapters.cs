using System.Collections;
using System.Globalization;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The strip of chapters, and what changes with the selected one.</summary>
public sealed partial class SM_StorySelect
{
    private const float ChangeSeconds = 0.3f;
    private const float TabSeconds = 0.55f;
    private const float AsideX = 100f;

    /// <summary>How much of the strip stays visible when it is folded.</summary>
    private const float HandleWidth = 72f;

    private float _tabPlace;
    private Tween? _fold;

    private float FoldedPlace => _tabPlace + HandleWidth - ChapterTab.Size.X;

    /// <summary>The strip is unfolded.</summary>
    public bool PositionOpen { get; private set; } = true;

    private static bool HasExtraChapter => Progress.IsOpenOnChart(StageId.ExtraChapter);

    public void InitStart_StorySelect()
    {
        SetChapterScroll();
        UpdateDisplayingStageCells();
        CheckChapterBtn();
    }

    /// <summary>All chapters, without the extra one while that is locked.</summary>
    public static List<StoryChapterTitle> Return_ChapterTitleList() =>
        [.. StageDataManager.StorySelect_NormalChapters.Where(chapter => chapter.StoryNo != StageId.ExtraChapter || HasExtraChapter)];

    public void DO_UpdateData() => scrollView.UpdateData(Return_ChapterTitleList());

    public void DO_Refresh() => scrollView.DO_Refresh();

    /// <summary>Refreshes the cells of the chart after a change of any stage.</summary>
    public void UpdateDisplayingStageCells(Action? callback = null)
    {
        foreach (StoryCellView cell in displayingStoryCellViewsList.Where(cell => cell.Exists()))
        {
            cell.ResetCell();
            cell.SetLine();
            cell.Update_CellRelease();
            cell.Update_CellStatus();
        }
        EndFlagBtn.Active = PPManager.GetBool(PPKey.bool_TrueEnd);
        callback?.Invoke();
    }

    public void CheckChapterBtn()
    {
        int index = scrollView.Get_ContextIndex;
        prevCellButton.Node.Active = index != 0;
        nextCellButton.Node.Active = index != Return_ChapterTitleList().Count - 1;
        bool staysHere = Lesson.Get_Tutorial_StorySelectStatus() == Tutorial_StorySelect.Tut_SS_Status.PlayingChapter2 && !HasExtraChapter && index == 1;
        nextCellButton.Interactable = !staysHere;
        nextCellButton.Node.Part<Image>("Image_grayout").Alpha = staysHere ? 0.5f : 0f;
    }

    public static int Get_FocusStageChapterIndex()
    {
        string focus = StageId.Of(Focus).Chapter;
        return Math.Max(0, Return_ChapterTitleList().FindIndex(chapter => chapter.StoryNo == focus));
    }

    public bool ComparisonChapterNo() => scrollView.Get_ContextIndex == Get_FocusStageChapterIndex();

    /// <summary>Shows the chapter of the focus stage, with that stage in the middle.</summary>
    public IEnumerator GoToSelectCell(bool isPlayAnimation)
    {
        if (!ComparisonChapterNo())
            yield return scrollView.JumpCell(Get_FocusStageChapterIndex());
        CheckChapterBtn();
        yield return GoToFocus(isPlayAnimation);
    }

    /// <summary>Shows the chapter in the middle of the strip.</summary>
    public void SelectChapterTitle(string chapter)
    {
        SelectChapter = chapter;
        bool isSpecial = chapter == StageId.SpecialStories;
        Shore.Node.Active = !isSpecial;
        NormalStages.Active = !isSpecial;
        Stageselect_footer.Active = !isSpecial;
        StorySelect_SpecialStageController.goSpecialStoryContent.Active = isSpecial;
        if (isSpecial)
        {
            StorySelect_NormalStageController.Leave();
            StorySelect_SpecialStageController.Show_SpecialStage([.. StageDataManager.StorySelect_SpecialChapters]);
            return;
        }
        Shore.Show(AtlasOf($"shore_{chapter}"));
        Run(StorySelect_NormalStageController.Show_StageSelect(StagesOf(chapter)));
        Update_StageSelectfooter();
    }

    public void GoToChapter(StoryChapterTitle chapter) => CreateChapterScroll(() => scrollView.SelectChapter(chapter));

    /// <summary>Fades the old chart out to the right and the new one in, with their shores.</summary>
    public void CreateChapterScroll(Action completeAction, Action? endAction = null)
    {
        PlaySound("tab");
        scrollView.Set_IsRefresh(false);
        Group chart = StoryScroller.GetOrAdd<Group>();
        float half = MyExDOTween.DODuration(ChangeSeconds);
        new Sequence(Node)
            .Callback(() =>
            {
                completeAction();
                CheckChapterBtn();
            })
            .Append(StoryScroller.MoveXTo(AsideX, half))
            .Join(chart.FadeTo(0f, half))
            .Join(Shore.Node.FadeTo(0f, half))
            .Callback(scrollView.DO_Refresh)
            .Append(StoryScroller.MoveXTo(0f, half))
            .Join(chart.FadeTo(1f, half))
            .Join(Shore.Node.FadeTo(1f, half))
            .OnDone(endAction);
    }

    [FromContent]
    public void OnClick_ChapterTabButton()
    {
        PlaySound(PositionOpen ? "close" : "open");
        _fold = new Sequence(ChapterTab)
            .Append(ChapterTab.MoveXTo(PositionOpen ? FoldedPlace : _tabPlace, TabSeconds, Ease.OutCubic))
            .Join(ChapterTabButtonArrow.TurnTo(PositionOpen ? 0f : 180f, TabSeconds, Ease.OutCubic));
        PositionOpen = !PositionOpen;
    }

    protected override void OnScreenChanged()
    {
        _fold?.Complete();
        if (!PositionOpen)
            ChapterTab.AnchoredPosition = ChapterTab.AnchoredPosition with { X = FoldedPlace };
    }

    public void Update_StageSelectfooter()
    {
        List<StoryStatus> stages = StagesOf(SelectChapter);
        int read = stages.Count(stage => Progress.GetStatusOfStage(stage.StoryNo) == enumStageStatus.Clear);
        Stageselect_footer.Part<Image>("Words/Chapter").Sprite = AtlasOf($"stageselect_footer_{SelectChapter}_jp");
        Stageselect_footer.Part("Words").GetOrAdd<Group>().Alpha = Progress.IsOpenOnChart(SelectChapter) ? 1f : 0f;
        Stageselect_footer.Part<Text>("Words/stageselect_footer_line/Text_All").Value = stages.Count.ToString(CultureInfo.InvariantCulture);
        Stageselect_footer.Part<Text>("Words/stageselect_footer_line/Text_Clear").Value = read.ToString(CultureInfo.InvariantCulture);
        shareBtn.Set_btnStatus(ShareBtnController.ViewMode.StageSelect, SelectChapter);
    }

    private void SetChapterScroll()
    {
        prevCellButton.Clicked += () => CreateChapterScroll(scrollView.SelectPrevCell);
        nextCellButton.Clicked += () => CreateChapterScroll(scrollView.SelectNextCell);
        _tabPlace = ChapterTab.AnchoredPosition.X;
        DO_UpdateData();
    }

    private static List<StoryStatus> StagesOf(string chapter) => StageDataManager.SODB_StoryStatus.SODataBase.FindAll(stage => stage.Id.Chapter == chapter);

    private IEnumerator GoToFocus(bool isPlayAnimation)
    {
        if (!StageId.Of(Focus).IsSpecial)
            yield return StorySelect_NormalStageController.CO_GoToCellPos(isPlayAnimation, isTelepo: true, SceneSeconds);
    }
}
