// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Framework;

public sealed partial class NTPTimeManager
{
    public static bool Check_NotNetworkReachability => !Network.IsReachable;

    public bool CheckNTPIsNull => _ntpDate is null;

    public bool bMustWait => CheckNTPIsNull;

    /// <summary>Requests the time, with up to this many retries, and calls back with the first answer.</summary>
    public IEnumerator GetNowWithRetry(Action<DateTime?> callback, int retries, bool forceGet)
    {
        DateTime? found = null;
        for (int i = 0; i <= retries && found is null; i++)
            yield return FindNow(time => found = time, forceGet);
        callback(found ?? Date);
    }

    /// <summary>Tries the configured servers one after another, and a web page last, and keeps the first that answers.</summary>
    public IEnumerator GetBestNTPServer(Action<bool> callback)
    {
        DateTime? found = null;
        foreach (string server in ServerAddresses.Current.TimeServers)
        {
            NTP_SERVER = server;
            yield return FindNow(time => found = time, forceGet: true);
            if (found is null)
                continue;
            RecordSource(server);
            callback(true);
            yield break;
        }
        Task<DateTimeOffset?> web = Work.Track(InternetTime.GetCurrentTime());
        yield return web;
        NTP_SERVER = web.Result is null ? null : NTP_GOOGLE_SERVER;
        RecordSource(NTP_SERVER ?? "NULL");
        callback(web.Result is not null);
    }

    private static void RecordSource(string server) => AnalyticsManager.Record(new AnalyticsEvent("NTP", ("Server_Name", server)));
}
