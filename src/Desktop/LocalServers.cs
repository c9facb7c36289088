using Game.Framework;
using Services;

namespace Desktop;

/// <summary>The servers that run inside the game's process. There are none if the settings name others.</summary>
public sealed class LocalServers : IDisposable
{
    private readonly World _world = World.Current;
    private readonly Task<GameServers>? _start;

    /// <summary>Starts them in the background while the window opens.</summary>
    /// <param name="data">Their data folder; empty for the player's own.</param>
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
            Failed = exception => _world.Post(() => Log.Error(exception, "Running the servers")),
        });
    }

    /// <summary>Call it before the first frame: it gives the game their addresses, and adds the step "server" to plays.</summary>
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
            Log.Error(exception, "Starting the servers");       // the game opens anyway, without a connection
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
        Steps.Current.Add("server NAME HOW", line => SetFault(servers, line));
    }

    public void Dispose()
    {
        if (_start is { IsCompletedSuccessfully: true })
            _start.Result.DisposeAsync().AsTask().Wait();
    }

    /// <summary>"network" cuts off the whole network.</summary>
    private static void SetFault(GameServers servers, StepLine line)
    {
        if (line[0] == "network")
            Network.IsCut = line.Rest(1) != "ok";
        else
            servers.SetFault(line[0], line.Rest(1));
    }
}
