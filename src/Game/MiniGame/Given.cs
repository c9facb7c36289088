// These members work, but the game itself does not call them.

using System.Globalization;
using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Shows the time until the next piece of dirt.</summary>
public sealed class TrashMeter : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template
    public Image imgMeter = null!;
    public Text Text_Time = null!;

    private int _shown = -1;

    /// <summary>Seconds between two pieces.</summary>
    public float MaxDeltaTime { get; set; } = 1f;

    /// <param name="deltaTime">Seconds since the last piece.</param>
    public void UpdateMeter(float deltaTime)
    {
        float left = MathF.Max(0f, MaxDeltaTime - deltaTime);
        imgMeter.Fill = left / MaxDeltaTime;
        int tenths = (int)MathF.Ceiling(left * 10f);
        if (tenths == _shown)
            return;                                     // nobody can read faster
        _shown = tenths;
        Text_Time.Value = (tenths / 10f).ToString("00.00", CultureInfo.InvariantCulture);
    }

    /// <summary>Shows the full time, while no dirt appears.</summary>
    public void UpdateMaxMeter() => UpdateMeter(0f);
}

/// <summary>For a button that reloads the scene while something in it is being developed.</summary>
public sealed class GA_reload : ExtendedBehaviour<SM_MiniGame>
{
    [FromContent]
    public void reRoadScene() => ReloadScene();
}

public static partial class MiniGameEx
{
    // Seconds
    public const float TRASH_TIMERATE_BLACKMODE = 0.1f;
    public const int TAPGAME_AUTOMODE_ENERGY = 1800;

    public const int TAPGAME_AUTOMODE_WAITCOUNT_MIN = 2;
    public const int TAPGAME_AUTOMODE_WAITCOUNT_MAX = 5;

    // These are not the real odds: see JobDraw
    public const int TIMEGAME_DROP_COLLECTION_RARITY_1 = 55;
    public const int TIMEGAME_DROP_COLLECTION_RARITY_2 = 35;
    public const int TIMEGAME_DROP_COLLECTION_RARITY_3 = 10;
}

/// <summary>The queue of jobs, under the names that the scene has for it. <see cref="Shifts"/> does the work.</summary>
public sealed partial class SM_MiniGame
{
    public const int MaxShiftCount = Shifts.Most;

    public TapJobGame_MainManager GetTapJobGameMainMng => TapJobGameMainMng;

    public TimeJobGame_MainManager GetTimeJobGameMainMng => TimeJobGameMainMng;

    public Node? retrunStatusUpTapScreen() => _rankPopup;

    public Node? retrunSkillGetTapScreen() => _skinPopup;

    public static TimeJobStatus? GetTimeJobStatus(int slot) => Shifts.At(slot);

    /// <param name="addEmpty">If true, the list also has a null for each free shift.</param>
    public static List<TimeJobStatus?> GetTimeJobStatusList(bool addEmpty = false)
    {
        List<TimeJobStatus?> jobs = [.. Shifts.All];
        while (addEmpty && jobs.Count < MaxShiftCount)
            jobs.Add(null);
        return jobs;
    }

    /// <summary>Jobs that are not done yet at a certain time; without a time all of them.</summary>
    public static List<TimeJobStatus> GetTimePlayingJobStatusList(DateTime? now = null) => Shifts.All.FindAll(job => now is null || job.PlayingData.End >= now);

    public static int GetKeyValueCount() => Shifts.Taken;

    public static int GetEmptyKeyIndex() => Shifts.FreeSlot;

    public static string[] GetTimeJob_ShiftList() =>
        PPManager.GetString(PPKey.string_TimeJob_Shift) is { Length: > 0 } shifts ? shifts.Split(',') : [",", ",", ",", ","];

    public static void Update_TimeJobEndTime(DateTime now) => Shifts.MoveUp(now);

    public static void TimeJobNotifications(DateTime now) => Shifts.PlanReminder(now);
}

public sealed partial class TapJobGame_MainManager
{
    /// <summary>Whether 發條小滿 may sweep: nobody else is sweeping, and neither the wardrobe nor a popup hides the floor.</summary>
    public bool isAutoModeClearTras => !isPlayBellAnimation && !isPlayingFiverMode && !GC_MainUI.isShowFullViewMenu && !GC_PopupController.isHavePopupShowing;
}

public sealed partial class Btn_ItemUseAnim
{
    [FromContent]
    public void Btn_CloseFukidashi_Click()
    {
        if (isShowFukidashi)
            FukidashiClose();
    }
}

public sealed partial class MiniGameAnime_ItemSelection
{
    public void DestoryObject() => Node.Destroy();
}

public sealed partial class TimeView
{
    public void EnabledTime(bool isEnabled) => Node.Part("UI").Active = isEnabled;
}

public abstract partial class TimeJobGameAbstract
{
    public static DateTime? JobNowTime => TrustedNow.Value;
}

public sealed partial class TimeJobTimeData
{
    public static DateTime? JobNowTime => TrustedNow.Value;
}
