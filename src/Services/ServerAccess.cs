namespace Services;

/// <summary>All that the game must know to reach the servers.</summary>
/// <param name="Web">Ends in a slash.</param>
/// <param name="Time">The time server's host and port.</param>
public sealed record ServerAccess(string Web, string Time, string ApiKey)
{
    /// <summary>The port of servers that run alone, so that other games on this machine find them.</summary>
    public const int SharedPort = 8124;

    public string TableApi => Web + "table/";

    public string KeyValueApi => Web + "key-value/";

    /// <summary>The same tables once more, for the sender that is meant for a test environment.</summary>
    public string TestApi => Web + "test/";

    public string ContentHost => Web;

    public string BundleHost => Web + "bundles/";

    public string TokenEndpoint => Web + "sign-in/token";

    /// <summary>Servers that run alone and keep their data in this folder.</summary>
    public static ServerAccess Shared(string data) => new($"http://127.0.0.1:{SharedPort}/", $"127.0.0.1:{SharedPort + 1}", Services.ApiKey.In(data));
}
