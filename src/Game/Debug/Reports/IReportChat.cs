using System.Collections;

namespace Game.Debug;

/// <summary>What happened to a report.</summary>
public enum ReportEnd
{
    Sent,

    /// <summary>Stored on this machine, because no chat is set up.</summary>
    Saved,
    Failed,
}

public sealed record ReportFile(string Name, byte[] Content);

/// <summary>The developers' chat. Implementations must not log any address, header or body, because the log itself is sent with reports.</summary>
public interface IReportChat
{
    IEnumerator Post(string channel, string message, ReportFile? file, Action<ReportEnd> done);
}
