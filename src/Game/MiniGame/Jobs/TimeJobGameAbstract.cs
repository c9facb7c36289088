using Game.App;

namespace Game.MiniGame;

/// <summary>What belongs to the jobs on board reaches all the rest of them.</summary>
public abstract class TimeJobGameAbstract : ExtendedBehaviour
{
    private TimeJobGame_MainManager? _TimeJobGame_MainManager;

    public TimeJobGame_MainManager GC_TimeJobMainMng => (_TimeJobGame_MainManager = _TimeJobGame_MainManager.Exists()
        ? _TimeJobGame_MainManager
        : Tree.Find("SceneManager/TimeJob")?.Get<TimeJobGame_MainManager>())!;

    public SM_MiniGame SceneManager => GC_TimeJobMainMng.SceneManager;

    public TimeJobGame_Result GC_Result => GC_TimeJobMainMng.GC_Result;

    public TimeJobGame_CreateReward GC_CreateReward => GC_TimeJobMainMng.GC_CreateReward;

    /// <summary>None until the trusted time is known.</summary>
    public static DateTime? JobNowTime => NTPTime.NowTime;
}
