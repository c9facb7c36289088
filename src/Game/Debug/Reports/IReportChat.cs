using System.Collections;

namespace Game.Debug;

/// <summary>What has become of a report.</summary>
public enum ReportEnd
{
    Sent,

    /// <summary>No chat is set up: it is stored on this machine.</summary>
    Saved,
    Failed,
}

public sealed record ReportFile(string Name, byte[] Content);

/// <summary>Where the people who build the game talk to each other. It logs no address, header or body: the kept log is sent along.</summary>
public interface IReportChat
{
    IEnumerator Post(string channel, string message, ReportFile? file, Action<ReportEnd> done);
}
