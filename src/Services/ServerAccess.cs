using System.Text.Json;

namespace Services;

/// <summary>Everything that the game needs to reach the servers, under the names of its own settings.</summary>
/// <param name="ContentHost">The address of them all; it ends in a slash.</param>
/// <param name="TimeServers">Host and port.</param>
public sealed record ServerAccess(string ContentHost, string[] TimeServers, string ApiKey, string KeyValueApiKey, string TestApiKey)
{
    public string TableApi => ContentHost + "table/";

    public string KeyValueApi => ContentHost + "key-value/";

    /// <summary>The same tables once more, for the sender that is meant for a test environment.</summary>
    public string TestApi => ContentHost + "test/";

    /// <summary>Films that lie there as files of their own.</summary>
    public string VideoHost => ContentHost + "Movie/";

    public string BundleHost => ContentHost + "bundles/";

    public string TokenEndpoint => ContentHost + "sign-in/token";

    /// <summary>Where a player signs in with a browser.</summary>
    public string IdentityProvider => ContentHost + "identity/";

    /// <summary>What the window of any other provider asks.</summary>
    public string Accounts => ContentHost + "accounts/";

    public string GameServices => ContentHost + "game-services/";

    /// <summary>Saves it for other games on this machine. Only the player's account can read the file, since the keys are in it.</summary>
    public void Save(string path) => PrivateFile.Write(path, JsonSerializer.Serialize(this));
}
