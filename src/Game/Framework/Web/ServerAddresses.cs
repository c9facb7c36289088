using System.Net;

namespace Game.Framework;

/// <summary>The addresses of the servers for this run. They are set when the game starts; nothing is built in.</summary>
public sealed record ServerAddresses
{
    private static readonly PerWorld<ServerAddresses> Here = new(() => new ServerAddresses());

    public static ServerAddresses Current { get => Here.Value; set => Here.Value = value; }

    /// <summary>Base address of the back end's tables, with its last slash.</summary>
    public string TableApi { get; init; } = "";

    public string KeyValueApi { get; init; } = "";

    /// <summary>The tables of a test environment.</summary>
    public string TestApi { get; init; } = "";

    /// <summary>Opens the tables; the two others have keys of their own.</summary>
    public string ApiKey { get; init; } = "";

    public string KeyValueApiKey { get; init; } = "";

    public string TestApiKey { get; init; } = "";

    /// <summary>Folder of version lists, maintenance files and published sheets.</summary>
    public string ContentHost { get; init; } = "";

    public string BundleHost { get; init; } = "";

    /// <summary>Folder of the films that lie there as files of their own.</summary>
    public string VideoHost { get; init; } = "";

    /// <summary>Time servers, the first one being asked; each a host, with a port when it is not 123.</summary>
    public IReadOnlyList<string> TimeServers { get; init; } = [];

    /// <summary>Where a page lies. One without a host is the content host's.</summary>
    public string PageAt(string address) => address.Contains("://", StringComparison.Ordinal) ? address : ContentHost + address;

    internal string TimeServer => TimeServers.Count > 0 ? TimeServers[0] : "";

    /// <summary>Exchanges a sign-in for tokens; empty when there is none.</summary>
    public string TokenEndpoint { get; init; } = "";

    /// <summary>Where a player signs in with a browser.</summary>
    public string IdentityProvider { get; init; } = "";

    /// <summary>Knows the accounts that the game's own sign-in window offers.</summary>
    public string Accounts { get; init; } = "";

    /// <summary>Signs players in and keeps the copies of their saves.</summary>
    public string GameServices { get; init; } = "";

    /// <summary>The secrets that the sign-in providers have issued for the game.</summary>
    public string AppleClientSecret { get; init; } = "";

    public string OpenIdClientSecret { get; init; } = "";

    /// <summary>Whether all of this runs on this machine, which then needs no network.</summary>
    public bool IsLocal => Uri.TryCreate(TableApi, UriKind.Absolute, out Uri? uri) &&
        (uri.IsLoopback || IPAddress.TryParse(uri.Host, out IPAddress? address) && IPAddress.IsLoopback(address));
}
