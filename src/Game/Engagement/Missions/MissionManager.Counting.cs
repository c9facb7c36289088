using System.Collections;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Counts the player's actions for the missions, and resets the daily ones each morning.</summary>
public sealed partial class MissionManager
{
    private const string Daily = "int_Mission_Daily_";
    private const string Total = "int_Mission_";

    private bool _isTurning;

    /// <summary>Starts a new day if necessary, for a player who is aboard. The work happens later.</summary>
    public static void CheckDayChanged()
    {
        if (Instance is { _isTurning: false } missions && AWS_APIManager.GetUserID() != "" && LoginBonusManager._LoginCheck)
            missions.Run(missions.TurnDay());
    }

    /// <summary>Counts an action, for today and in total.</summary>
    public static void AddMissionCount(enumMissionPlace place, int count, bool sync)
    {
        foreach (string key in (string[])[$"{Daily}{place}", $"{Total}{place}"])
        {
            if (Instance?.AllMissionData.Exists(mission => mission.PPkey_Path == key) != true)
                continue;
            int before = PPManager.GetInt(key);
            sync &= place != enumMissionPlace.Garbage || before % 2 != 0;       // there are many of them, so every second upload is enough
            PPManager.SetInt(key, before + count, autoSync: sync);
        }
    }

    private static void CountItem(string itemId, int count)
    {
        if (itemId == AppItemKey.appitem_gingerale_candy)
            AddMissionCount(enumMissionPlace.UseGingeraleCandy, count, sync: true);
        else if (itemId == AppItemKey.appitem_adskip)
            AddMissionCount(enumMissionPlace.UseSkipTicket, count, sync: true);
    }

    private IEnumerator TurnDay()
    {
        _isTurning = true;
        try
        {
            DateTime? time = null;
            yield return TrustedNow.Read(now => time = now, forceGet: false);
            yield return Waits.Until(() => IsLoaded);
            if (time is { } now)
                GameDay.Begin(now);
        }
        finally
        {
            _isTurning = false;
        }
    }

    private void BeginDay()
    {
        PPManager.SetInt(PPKey.int_TapJob_AutoEnergyChargeCount, 0);
        PPManager.SetInt(PPKey.int_TapJob_AutoModeElapsedSeconds, 0);
        PPManager.SetBool(PPKey.bool_Home_ShareIncentive, false);
        foreach (MissionData mission in AllMissionData.Where(mission => mission.Kind == enumMissionType.Daily))
        {
            Set_MissionState(mission, enumMissionState.NonAchieved, sync: false);
            if (mission.PPkey_Path.StartsWith("int_", StringComparison.Ordinal))
                PPManager.SetInt(mission.PPkey_Path, 0);
        }
        PPManager.SetInt(PPKey.int_Mission_Daily_Login, 1);
        PPManager.SetInt(PPKey.int_Mission_Login, PPManager.GetInt(PPKey.int_Mission_Login) + 1);
    }
}
