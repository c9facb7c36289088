using System.Globalization;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>The shifts: who is working, who is waiting, and which are free.</summary>
public sealed partial class TimeJobGame_SelectSpot
{
    /// <summary>The ranks that unlock the last two.</summary>
    private static readonly int[] LockedUpTo = [MiniGameEx.TIMEGAME_SHIFT_1_UNLOCK_LV, MiniGameEx.TIMEGAME_SHIFT_2_UNLOCK_LV];

    private readonly List<ShiftController> _shifts = [];

    private int LockShiftPanelCount => LockedUpTo.Count(rank => UserInfoManager.GetUserInfo.Lv < rank);

    /// <summary>Whether there is a free shift.</summary>
    public bool isNotMaxShiftPanel => Shifts.Taken + LockShiftPanelCount < Shifts.Most;

    public void CreateShiftList()
    {
        DestroyShiftList();
        for (int i = 0; i < Shifts.Most - LockShiftPanelCount; i++)
            _shifts.Add(Template.Of("ShiftController").Create(TargetObject.Part("Shift/List")).Get<ShiftController>()!);
        foreach (int rank in LockedUpTo.Where(rank => UserInfoManager.GetUserInfo.Lv < rank))
            Template.Of("Shift_Lock").Create(TargetObject.Part("Shift/List")).Part<Text>("Text").Value =
                SceneManager.Words("RankLock").Replace("%A", rank.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        UpdateALLShiftParameter();
    }

    public void DestroyShiftList()
    {
        TargetObject.Part("Shift/List").DestroyChildren();
        _shifts.Clear();
    }

    public void Check_YouCanAddShifts() => _cards.ForEach(card => card.Enable_Btn_AddShift(isNotMaxShiftPanel));

    /// <summary>Shows the job that was just added.</summary>
    public void ChangeShiftParameter()
    {
        UpdateALLShiftParameter();
        _shifts.FindLast(shift => shift.Job is not null)?.PlayEffect_star();
    }

    /// <summary>Updates all shifts from the save.</summary>
    public void UpdateALLShiftParameter()
    {
        List<TimeJobStatus> jobs = Shifts.All;
        for (int i = 0; i < _shifts.Count; i++)
            _shifts[i].Show(jobs.ElementAtOrDefault(i));
        TargetObject.Part<Text>("Shift/Text").Value =
            SceneManager.Words("shift_Count").Replace("%A", jobs.Count.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }

    /// <summary>Removes a job from the view: the next ones move up, and another one can start.</summary>
    internal void ShowFreeShift()
    {
        CreateShiftList();
        Check_YouCanAddShifts();
    }
}
