using System.Collections;
using Game.App;

namespace Game.MiniGame;

/// <summary>Base class for the parts of the jobs, with access to the manager and the other parts.</summary>
public abstract partial class TimeJobGameAbstract : ExtendedBehaviour
{
    private const float TeaSeconds = 0.5f;

    private TimeJobGame_MainManager? _manager;

    public TimeJobGame_MainManager GC_TimeJobMainMng => (_manager = _manager.Exists()
        ? _manager
        : Tree.Find("SceneManager/TimeJob")?.Get<TimeJobGame_MainManager>())!;

    public SM_MiniGame SceneManager => GC_TimeJobMainMng.SceneManager;

    public TimeJobGame_Result GC_Result => GC_TimeJobMainMng.GC_Result;

    public TimeJobGame_CreateReward GC_CreateReward => GC_TimeJobMainMng.GC_CreateReward;

    /// <summary>After tea: closes the bubble, and shows the saved minutes a moment later.</summary>
    /// <param name="timer">Paused meanwhile.</param>
    protected static IEnumerator ShowCut(Btn_ItemUseAnim? tea, EasyTimer? timer, Action show)
    {
        using var taps = Taps.Block();
        tea?.FukidashiClose();
        timer?.isFlg_UpdateTimeCount = false;
        yield return Waits.Seconds(TeaSeconds);
        timer?.isFlg_UpdateTimeCount = true;
        show();
    }
}
