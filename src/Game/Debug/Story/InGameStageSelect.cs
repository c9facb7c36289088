using Game.App;
using Game.Story;

namespace Game.Debug;

/// <summary>Lists all stages that have a script, in one column for each chapter. A tap starts one.</summary>
public sealed class InGameStageSelect : ExtendedBehaviour
{
    // Set by the template
    public Node go_ViewStage = null!;
    public Template go_StageCell = null!;

    protected override void OnStart()
    {
        foreach (StoryStatus stage in StageDataManager.SODB_StoryStatus.SODataBase)
        {
            if (!StageBundles.IsWritten(stage.StoryNo))
                continue;
            Node column = go_ViewStage.Find($"View0{stage.StoryNo[0]}") ?? go_ViewStage.Part("View09");         // the last column takes all others
            Node button = go_StageCell.Create(column);
            button.Part<Text>("Text").Value = $"{stage.StoryNo}\n{stage.StoryTitle.Replace("@", "")}";
            button.Get<Button>()!.Clicked += () =>
            {
                GC_PopupController.PopupClose(isAll: true);
                SM_GameDebug.PlayStoryAt(stage.StoryNo);
            };
        }
    }
}
