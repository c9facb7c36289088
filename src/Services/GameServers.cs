using System.Net;

namespace Services;

/// <summary>All servers that the game needs, on this machine: back end, sign-in, content host, bundle host, time server.</summary>
public sealed class GameServers : IAsyncDisposable
{
    private readonly FaultInjection _faults;
    private readonly Database _database;
    private readonly TimeServer _time;
    private readonly WebServer _web;

    private GameServers(ServerOptions options, ApiKeys keys)
    {
        var clock = new ServerClock(options.Time);
        _faults = new FaultInjection(options.Time);
        _database = new Database(options.Data);
        _time = new TimeServer(new IPEndPoint(options.Address, options.Port == 0 ? 0 : options.Port + 1), clock, _faults);
        _web = new WebServer(options, keys, clock, _faults, _database);
    }

    public ServerAccess Access { get; private set; } = null!;

    /// <summary>Raised for every call to the web servers, with the last part of its address and its body, on a worker's thread.</summary>
    public event Action<string, string>? CallReceived { add => _web.CallReceived += value; remove => _web.CallReceived -= value; }

    /// <summary>Starts the servers on workers, so that a window can open meanwhile.</summary>
    /// <exception cref="IOException">A port is taken (or a SocketException says so), or the data folder cannot be written.</exception>
    public static Task<GameServers> Start(ServerOptions options) => Task.Run(async () =>
    {
        ApiKeys keys = ApiKeys.In(options.Data);
        var servers = new GameServers(options, keys);
        try
        {
            Task database = Task.Run(servers._web.WarmUp);
            string address = await servers._web.Start().ConfigureAwait(false);
            await database.ConfigureAwait(false);
            servers.Access = new ServerAccess(address, [servers._time.Address], keys.Table, keys.KeyValue, keys.Test);
            return servers;
        }
        catch
        {
            await servers.DisposeAsync().ConfigureAwait(false);
            throw;
        }
    });

    /// <summary>Sets how a call is answered from now on, to simulate faults.</summary>
    /// <param name="call">An endpoint or a file by its name: "update-user", "AppMaintenance.json"; or "time".</param>
    /// <param name="how">"ok", "fail", "lose" (the call is carried out, but its answer lost), "late 5" (seconds), "hang" or "says TEXT".</param>
    /// <exception cref="FormatException"><paramref name="how"/> is none of these.</exception>
    public void SetFault(string call, string how) => _faults.Set(call, how);

    /// <summary>
    /// Sends the delayed answers that are due by the host's clock, and returns how many are left. The host calls it whenever its clock has advanced. A clock
    /// that waits for pending requests need not wait for these.
    /// </summary>
    public int Release() => _faults.Release();

    /// <summary>
    /// Drops all delayed answers after the game that was waiting for them has ended. Otherwise they would still be counted, and the next game's clock would not
    /// wait for its requests.
    /// </summary>
    public void HangUp() => _faults.End();

    public async ValueTask DisposeAsync()
    {
        _faults.End();
        _time.Dispose();
        await _web.DisposeAsync().ConfigureAwait(false);
        _database.Dispose();
    }
}
