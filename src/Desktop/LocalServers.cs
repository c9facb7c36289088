using Game.Framework;
using Services;

namespace Desktop;

/// <summary>The servers that run inside the game's own process. A run whose settings name others has none.</summary>
public sealed class LocalServers : IDisposable
{
    private readonly World _world = World.Current;
    private readonly Task<GameServers>? _start;

    /// <summary>Starts them while the window opens.</summary>
    /// <param name="data">Where they keep what they know; empty for the player's own folder.</param>
    public LocalServers(string data = "")
    {
        if (ServerAddresses.Current.TableApi != "")
            return;
        if (data == "" && _world.Options.DataFolder != "")
            data = Path.Combine(_world.Options.DataFolder, "servers");
        _start = GameServers.Start(new ServerOptions
        {
            Data = data,
            Files = Path.Combine(Assets.Folder, "hosts"),
            Bundles = Path.Combine(Assets.Folder, "bundles"),
            Time = _world.Clock.Source,
            Failed = exception => _world.Post(() => Log.Error(exception, "A server")),
        });
    }

    /// <summary>Before the first frame: from now on the game finds them, and a play can give them orders.</summary>
    public void Connect()
    {
        if (_start is null)
            return;
        GameServers servers;
        try
        {
            servers = _start.GetAwaiter().GetResult();
        }
        catch (Exception exception)
        {
            Log.Error(exception, "Starting the servers");       // the game opens all the same, and finds no connection
            return;
        }
        ServerAccess access = servers.Access;
        ServerAddresses.Current = new ServerAddresses
        {
            TableApi = access.TableApi,
            KeyValueApi = access.KeyValueApi,
            TestApi = access.TestApi,
            ApiKey = access.ApiKey,
            KeyValueApiKey = access.KeyValueApiKey,
            TestApiKey = access.TestApiKey,
            ContentHost = access.ContentHost,
            BundleHost = access.BundleHost,
            VideoHost = access.VideoHost,
            TimeServers = access.TimeServers,
            TokenEndpoint = access.TokenEndpoint,
            IdentityProvider = access.IdentityProvider,
            Accounts = access.Accounts,
            GameServices = access.GameServices,
        };
        Work.Release = servers.Release;
        Steps.Current.Add("server NAME HOW", line => Order(servers, line));
    }

    public void Dispose()
    {
        if (_start is { IsCompletedSuccessfully: true })
            _start.Result.DisposeAsync().AsTask().Wait();
    }

    /// <summary>"network" is the plug itself.</summary>
    private static void Order(GameServers servers, StepLine line)
    {
        if (line[0] == "network")
            Network.IsCut = line.Rest(1) != "ok";
        else
            servers.Order(line[0], line.Rest(1));
    }
}
