using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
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
        if (Progress.Get_StageSelect_Status() == StageDataManager.StageSelect_Status.From_Game_Interruption &&
            Progress.GetStatusOfStage(focus) != enumStageStatus.Clear)
            Progress.SetStoryNormalStageRelease(focus, StageReleaseLevel.Opened, sync: true);
        Progress.Set_StageSelect_Status_HOME();
        StoryStatus[] open = [.. StageDataManager.SODB_StoryStatus.SODataBase.Where(IsOpen)];
        Stages.PatternOf = index => IsWritten(open[index]) ? 0 : 1;
        Stages.Show(open.Length, (cell, index) => Show(cell, open[index]));
        int last = Math.Max(0, Array.FindIndex(open, stage => stage.StoryNo == focus));
        Stages.JumpTo(last);
        ShowChapter(open[last].StoryNo[0]);
    }

    protected override void OnCreated() => PPManager.isPauseEs3Save = true;

    protected override void OnStart()
    {
        AudioExtentions.Play("bgm/stageselect");
        ShowHeader(HeaderManager.HeaderTitle.stageselect);
        AppScene.HeaderMng?.Scene_header_tutorialbtn.Node.Active = false;       // there is no lesson yet
    }

    private static bool IsOpen(StoryStatus stage) =>
        stage.StoryNo == "1_1" || stage.FromStages.Any(from => Progress.GetStatusOfStage(from) == enumStageStatus.Clear);

    /// <summary>The ship has not got everywhere yet.</summary>
    private static bool IsWritten(StoryStatus stage)
    {
        (string tag, string sheet) = StageBundles.SheetOf(stage.StoryNo);
        return CachesText.CheckTag(tag) == TextLocation.Assetbundle || Assets.Exists($"{LanguageManager.GetCSVPath}/{tag}/{sheet}");
    }

    private void Show(Node cell, StoryStatus stage)
    {
        cell.Name = $"Stage_{stage.StoryNo}";
        cell.Part<Text>("Number").Value = stage.StoryNo.Split('_')[^1];
        cell.Part<Text>("Title").Value = stage.StoryTitle.Replace("@", "", StringComparison.Ordinal);
        if (cell.Get<Button>() is not { } button)
            return;                                     // still to come
        enumStageStatus status = Progress.GetStatusOfStage(stage.StoryNo);
        cell.Part<Text>("State").Value = Get_UIText($"Stage_{status}");
        cell.SetActive("Read", status != enumStageStatus.Clear);
        cell.SetActive("Again", status == enumStageStatus.Clear);
        cell.SetActive("Clear", status == enumStageStatus.Clear);
        cell.SetActive("New", status == enumStageStatus.Lock);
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
        string[] stages = [.. StageDataManager.SODB_StoryStatus.SODataBase.Select(stage => stage.StoryNo).Where(stage => stage[0] == number)];
        int read = stages.Count(stage => Progress.GetStatusOfStage(stage) == enumStageStatus.Clear);
        Count.Value = string.Format(CultureInfo.InvariantCulture, Get_UIText("Stage_Count"), read, stages.Length);
    }
}
