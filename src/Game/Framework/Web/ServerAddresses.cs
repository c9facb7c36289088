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

    /// <summary>The key for the tables; the other two have their own.</summary>
    public string ApiKey { get; init; } = "";

    public string KeyValueApiKey { get; init; } = "";

    public string TestApiKey { get; init; } = "";

    /// <summary>The folder of version lists, maintenance files and published sheets.</summary>
    public string ContentHost { get; init; } = "";

    public string BundleHost { get; init; } = "";

    /// <summary>The folder of films that are separate files there.</summary>
    public string VideoHost { get; init; } = "";

    /// <summary>Time servers; the first one is asked. Each is a host, with a port if it is not 123.</summary>
    public IReadOnlyList<string> TimeServers { get; init; } = [];

    /// <summary>The full address of a page. If it has no host, that of the content host is added.</summary>
    public string PageAt(string address) => address.Contains("://", StringComparison.Ordinal) ? address : ContentHost + address;

    internal string TimeServer => TimeServers.Count > 0 ? TimeServers[0] : "";

    /// <summary>Exchanges a sign-in for tokens; empty if there is none.</summary>
    public string TokenEndpoint { get; init; } = "";

    /// <summary>The page on which players sign in with a browser.</summary>
    public string IdentityProvider { get; init; } = "";

    /// <summary>The server with the accounts that the game's own sign-in dialog offers.</summary>
    public string Accounts { get; init; } = "";

    /// <summary>The server that signs players in and keeps copies of their saves.</summary>
    public string GameServices { get; init; } = "";

    /// <summary>The secrets that the sign-in providers have issued for the game.</summary>
    public string AppleClientSecret { get; init; } = "";

    public string OpenIdClientSecret { get; init; } = "";

    /// <summary>True if all of this runs on this machine, which then needs no network.</summary>
    public bool IsLocal => Uri.TryCreate(TableApi, UriKind.Absolute, out Uri? uri) &&
        (uri.IsLoopback || IPAddress.TryParse(uri.Host, out IPAddress? address) && IPAddress.IsLoopback(address));
}
