using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Debug;

/// <summary>How far the story has come. What opens next the chart finds out when the player looks at it.</summary>
public sealed class AppSamle_StageDataManager : ExtendedBehaviour<SM_AppSamle>
{
    [FromContent]
    public void Sample_StageDataManager()
    {
        StageDataManager stages = StageDataManager.Instance!;
        stages.SetFlag_StageClear("1_1", nextStage: "1_2", lineAnimation: false, debug: false, sync: true);
        DebugEx.Log($"1_1 => {stages.GetStatusOfStage("1_1")}");
    }
}
