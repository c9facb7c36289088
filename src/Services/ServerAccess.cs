using System.Text.Json;

namespace Services;

/// <summary>Everything that the game needs to reach the servers. The names are those of the game's own settings.</summary>
/// <param name="ContentHost">The address of all web servers, with a slash at the end.</param>
/// <param name="TimeServers">Host and port.</param>
public sealed record ServerAccess(string ContentHost, string[] TimeServers, string ApiKey, string KeyValueApiKey, string TestApiKey)
{
    public string TableApi => ContentHost + "table/";

    public string KeyValueApi => ContentHost + "key-value/";

    /// <summary>The same tables again, for requests that are meant for a test environment.</summary>
    public string TestApi => ContentHost + "test/";

    /// <summary>The folder of films that are separate files.</summary>
    public string VideoHost => ContentHost + "Movie/";

    public string BundleHost => ContentHost + "bundles/";

    public string TokenEndpoint => ContentHost + "sign-in/token";

    /// <summary>The address at which a player signs in with a browser.</summary>
    public string IdentityProvider => ContentHost + "identity/";

    /// <summary>The address that the game's own sign-in dialog uses for all other providers.</summary>
    public string Accounts => ContentHost + "accounts/";

    public string GameServices => ContentHost + "game-services/";

    /// <summary>Saves it for other games on this machine. Only the player's account can read the file, because it contains the keys.</summary>
    public void Save(string path) => PrivateFile.Write(path, JsonSerializer.Serialize(this));
}
