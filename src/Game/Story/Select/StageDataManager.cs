using System.Collections;
using Game.Framework;

namespace Game.Story;

public enum enumStageStatus
{
    Closed = 0,
    Open = 1,
    Clear = 2,
}

/// <summary>How far the player has come in the story.</summary>
public sealed class StageDataManager : Component
{
    private static readonly Only<StageDataManager> One = new();

    public static StageDataManager? Instance => One.Instance;

    public enumStageStatus GetStatusOfStage(string stageId) => PPManager.GetJson<StoryNormalStage_Json>(PPKey.json_StoryNormalStage(stageId))?.Release switch
    {
        5 => enumStageStatus.Clear,
        4 => enumStageStatus.Open,
        _ => enumStageStatus.Closed,
    };

    public void SetFlag_StageClear(string stage, string? nextStage, bool lineAnimation, bool debug, bool sync)
    {
    }

    /// <summary>The player has left this stage in the middle.</summary>
    public void Set_InterruptionStageNo(string stage)
    {
    }

    public void Set_EndStageNo(string stage)
    {
    }

    public void SetStorySpecialStageRelease(string stage, int value, bool sync)
    {
    }

    /// <summary>Unlocks the people and places of the lobby that this stage opens.</summary>
    public IEnumerator Update_HomeSetOpen(string stage)
    {
        yield break;
    }

    public void Set_GameOverFlag(string stage)
    {
    }

    protected override void OnCreated() => One.Claim(this);
}

/// <summary>A stage as it is saved: its release level from 0 to 5, and the ways to and from it.</summary>
public sealed class StoryNormalStage_Json
{
    public int Release;
    public bool FreeStage;
    public List<FromStage> FromStages = [];
    public List<NextStage> NextStages = [];

    public sealed class FromStage
    {
        public string FromStageNo = "";
        public bool LineColor;
    }

    public sealed class NextStage
    {
        public string NextStageNo = "";
        public bool Flag;
    }
}
