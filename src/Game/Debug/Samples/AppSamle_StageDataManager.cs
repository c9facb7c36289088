using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Debug;

/// <summary>The progress in the story. The stage chart finds out which stages that opens when the player looks at it.</summary>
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
