using System.Net.NetworkInformation;

namespace Game.Framework;

/// <summary>Whether the machine has any network connection. Servers on the same machine can always be reached.</summary>
public static class Network
{
    private static readonly PerWorld<bool> Cut = new();

    /// <summary>Set by tests and plays to simulate a lost network.</summary>
    public static bool IsCut { get => Cut.Value; set => Cut.Value = value; }

    public static bool IsReachable => !IsCut && (ServerAddresses.Current.IsLocal || NetworkInterface.GetIsNetworkAvailable());
}
