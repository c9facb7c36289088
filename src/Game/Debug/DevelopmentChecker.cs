using System.Collections;
using Game.App;
using Game.Framework;

namespace Game.Debug;

/// <summary>
/// Reads a file from the content host that changes released games: it can allow repairs of the save and, for one version and until a certain date, switch on
/// the developer mode.
/// </summary>
public sealed class DevelopmentChecker : JsonManager
{
    private const string JsonName = "DevelopmentMode.json";

    /// <summary>Calls back with true if the developers' buttons are to be shown. Without the file nothing changes.</summary>
    public static IEnumerator IE_DevelopmentModeCheck(Action<bool> _Action)
    {
        JsonDevelopment? file = null;
        yield return GetJsonWebRequest<JsonDevelopment>(JsonName, found => file = found);
        if (file is null)
        {
            _Action(false);
            yield break;
        }
        GlobalData.isEs3RestoreBackup = file.isEs3RestoreBackup;
        GlobalData.isRunInitDropItemHistory = file.isRunInitDropItemHistory;
        GlobalData.isTimeJobConsistencyCheck = file.isTimeJobConsistencyCheck;
        if (!file.isDevelopmentMode || file.TargetVersion != AppInfo.Version || file.DevelopmentEndTime.ToDateTime() is not { } end)
        {
            _Action(false);
            yield break;
        }
        NTPTimeManager.Instance?.isUseTerminalTime = file.isLocalDateTime;
        yield return Waits.While(() => NTPTime.WaitStatus == NTPStatus.Waitting);
        _Action(file.isDevelopmentUI && TrustedNow.Value < end);
    }

    private sealed class JsonDevelopment
    {
        public bool isDevelopmentMode;
        public bool isDevelopmentUI;
        public bool isLocalDateTime;
        public string TargetVersion = "";
        public string DevelopmentEndTime = "";
        public bool isEs3RestoreBackup;
        public bool isRunInitDropItemHistory;
        public bool isTimeJobConsistencyCheck;
    }
}
