using System.Collections;

namespace Game.Framework;

/// <summary>Checks whether the game, or only the transfer of saves, is closed for maintenance, and compensates players for the lost time.</summary>
public sealed class MaintenanceChecker : WaitBehaviour
{
    public const int Applies = 1;
    public const int DoesNotApply = 0;
    public const int NotReadable = -1;

    private MaintenanceFile? _TargetOS;

    public string TextPopupTitle { get; private set; } = "";

    public string TextPopupDestination { get; private set; } = "";

    /// <summary>Raised once for each maintenance, with the minutes by which limited offers of the shop are extended.</summary>
    public static event Action<int>? OffersExtended { add => Listeners.Value += value; remove => Listeners.Value -= value; }

    private static readonly PerWorld<Action<int>?> Listeners = new();

    public IEnumerator MaintenanceCheck(string jsonFileName, Action<int> callback)
    {
        bool isRead = false;
        yield return getJsonFile(jsonFileName, () => isRead = true);
        if (!isRead || _TargetOS is not { Android: { } android } file)
        {
            callback(NotReadable);
            yield break;
        }
        bool applies = android.isMaintenance && VersionCheck();
        if (PPManager.GetInt(PPKey.int_AddMaintenance_TimeIndex) < file.Index)
        {
            Run(Compensate(file));
            PPManager.SetInt(PPKey.int_AddMaintenance_TimeIndex, file.Index, autoSave: true, autoSync: true);
        }
        if (applies && android.StartDate.ToDateTime() is { } start)
        {
            DateTime? now = null;
            yield return TrustedNow.Read(time => now = time, forceGet: false);
            applies = now is null || now >= start;
        }
        callback(applies ? Applies : DoesNotApply);
    }

    /// <summary>True if this version is among those that are closed.</summary>
    public bool VersionCheck() =>
        Version.TryParse(AppInfo.Version, out Version? running) && Version.TryParse(_TargetOS?.Android?.MinimumTargetVersion, out Version? newest) &&
            running <= newest;

    private static IEnumerator Compensate(MaintenanceFile file)
    {
        DateTime? now = null;
        yield return TrustedNow.Read(time => now = time, forceGet: false);
        if (now < file.AddEndDate.ToDateTime())
            Listeners.Value?.Invoke(file.AddMinutes);
    }

    private IEnumerator getJsonFile(string fileName, Action success)
    {
        if (fileName == "")
            yield break;
        DateTime? now = null;
        yield return TrustedNow.Read(time => now = time);
        if (now is null)
            yield break;
        using WebRequest request = WebRequest.Get(NetworkExtensions.WithDate($"{ServerAddresses.Current.ContentHost}Json/{fileName}", now.Value));
        yield return request;
        _TargetOS = request.Error is null ? JsonRecord.Read<MaintenanceFile>(request.Text) : null;
        if (_TargetOS is null)
            yield break;
        TextPopupTitle = _TargetOS.TextPopupTitle;
        TextPopupDestination = _TargetOS.TextPopupDestination;
        success();
    }

    private sealed class MaintenanceFile
    {
        public TargetOSClass? Android;
        public string TextPopupTitle = "";
        public string TextPopupDestination = "";
        public int Index;
        public int AddMinutes;
        public string AddEndDate = "";
    }

    private sealed class TargetOSClass
    {
        public bool isMaintenance;
        public string MinimumTargetVersion = "";
        public string StartDate = "";
    }
}
