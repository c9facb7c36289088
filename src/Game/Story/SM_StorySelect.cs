using System.Globalization;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The stages that the player can read: the first one, and every one to which a cleared one leads.</summary>
public sealed class SM_StorySelect : SceneBaseManager
{
    // Set by the scene file
    public CellList Stages = null!;
    public Text Chapter = null!;
    public Text Count = null!;

    private static StageDataManager Progress => StageDataManager.Instance!;

    public override void ActionAfterCSVLoadisComplete()
    {
        Progress.Init_Start();
        Set_UIText_Via_Tag("storyselect", "StorySelect_PopupUI");
        string focus = PPManager.GetString(PPKey.string_FocusStoryNo);
        if (Progress.Get_StageSelect_Status() == StageDataManager.StageSelect_Status.From_Game_Interruption && Progress.GetStatusOfStage(focus) != enumStageStatus.Clear)
            Progress.SetStoryNormalStageRelease(focus, StageReleaseLevel.Opened, sync: true);
        Progress.Set_StageSelect_Status_HOME();
        StoryStatus[] open = [.. StageDataManager.SODB_StoryStatus.SODataBase.Where(IsOpen)];
        Stages.Show(open.Length, (cell, index) => Show(cell, open[index]));
        Stages.JumpTo(Math.Max(0, Array.FindIndex(open, stage => stage.StoryNo == focus)));
        ShowChapter(focus[0]);
    }

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart() => ShowHeader(HeaderManager.HeaderTitle.stageselect);

    private static bool IsOpen(StoryStatus stage) => stage.StoryNo == "1_1" || stage.FromStages.Any(from => Progress.GetStatusOfStage(from) == enumStageStatus.Clear);

    private void Show(Node cell, StoryStatus stage)
    {
        enumStageStatus status = Progress.GetStatusOfStage(stage.StoryNo);
        cell.Name = $"Stage_{stage.StoryNo}";
        cell.Find("Number")!.Get<Text>()!.Value = stage.StoryNo.Split('_')[^1];
        cell.Find("Title")!.Get<Text>()!.Value = stage.StoryTitle.Replace("@", "", StringComparison.Ordinal);
        cell.Find("State")!.Get<Text>()!.Value = Get_UIText($"Stage_{status}");
        foreach (string mark in (string[])["Clear", "Again"])
            cell.SetActive(mark, status == enumStageStatus.Clear);
        cell.SetActive("Read", status != enumStageStatus.Clear);
        cell.SetActive("New", status == enumStageStatus.Lock);
        Button button = cell.Get<Button>()!;
        button.RemoveAllListeners();
        button.Clicked += () =>
        {
            GlobalGameSetting.Current_Stage = stage.StoryNo;
            MoveTo(SceneName.StoryGame);
        };
    }

    private void ShowChapter(char number)
    {
        StoryChapterTitle? chapter = StageDataManager.SODB_StoryChapterTitle.SelectData($"{number}_0");
        Chapter.Value = $"{chapter?.Chapter}　{chapter?.Title}";
        enumStageStatus[] stages = [.. StageDataManager.SODB_StoryStatus.SODataBase.Where(stage => stage.StoryNo[0] == number).Select(stage => Progress.GetStatusOfStage(stage.StoryNo))];
        Count.Value = string.Format(CultureInfo.InvariantCulture, Get_UIText("Stage_Count"), stages.Count(status => status == enumStageStatus.Clear), stages.Length);
    }
}
