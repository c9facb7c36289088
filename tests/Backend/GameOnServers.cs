using System.Collections;
using System.Collections.Concurrent;
using System.Text.Json;
using Game;
using Game.Backend;
using Game.Framework;
using Services;

namespace Tests;

/// <summary>The whole game without a window, and real servers that outlive it: one device after the other can talk to them.</summary>
public abstract class GameOnServers : IDisposable
{
    private const float FrameSeconds = 1 / 60f;
    private static readonly TimeSpan LongestJob = TimeSpan.FromSeconds(10);

    private readonly string _folder = Directory.CreateTempSubdirectory("devices").FullName;
    private readonly ManualTime _time = new();
    private readonly ConcurrentQueue<(string Call, string Body)> _asked = new();
    private World? _world;

    protected GameOnServers()
    {
        Assert.Empty(WholeContent.Problems);
        Servers = GameServers.Start(new ServerOptions { Time = _time }).GetAwaiter().GetResult();
        Servers.Asked += (call, body) => _asked.Enqueue((call, body));
        SwitchOn("first");
    }

    protected GameServers Servers { get; }

    protected static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    /// <summary>What has been asked since this was last read.</summary>
    protected (string Call, string Body)[] Asked
    {
        get
        {
            (string, string)[] asked = [.. _asked];
            _asked.Clear();
            return asked;
        }
    }

    public void Dispose()
    {
        SwitchOff();
        Servers.DisposeAsync().AsTask().Wait();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Starts the game on a device, and ends it on the one before. Each device keeps its own save.</summary>
    protected void SwitchOn(string device)
    {
        SwitchOff();
        _world = new World(new WorldOptions { Time = _time, Seed = 1, DataFolder = Path.Combine(_folder, device), Registry = new Registry(typeof(GameStart).Assembly) });
        ServerAddresses.Current = JsonRecord.Read<ServerAddresses>(JsonSerializer.Serialize(Servers.Access))!;
        Work.Release = Servers.Release;
        Scenes.Open("InitApp");
        Until(() => AppManager.AppManagerInitOK);
        Tree.Find("InitScene")!.Destroy();              // the title would talk to the servers, too
    }

    /// <summary>Lets frames pass. The clock stands still while anything is under way that does not wait for it.</summary>
    protected void Until(Func<bool> isSo, double withinSeconds = 30)
    {
        double end = Clock.RealTime + withinSeconds;
        while (!isSo())
        {
            Assert.True(Clock.RealTime < end, "It never came.");
            SpinWait.SpinUntil(() => Work.Pending <= Servers.Release(), LongestJob);
            _time.Advance(TimeSpan.FromSeconds(FrameSeconds));
            _world!.Frame(FrameSeconds);
        }
    }

    protected void Wait(double seconds)
    {
        double end = Clock.RealTime + seconds;
        Until(() => Clock.RealTime >= end, seconds + 1);
    }

    /// <summary>Plays an operation to its end; null when it has answered nothing.</summary>
    protected bool? Play(Func<Action<bool>, IEnumerator> operation, double withinSeconds = 30)
    {
        bool? answer = null;
        Routine routine = Background.Run(operation(isDone => answer = isDone));
        Until(() => routine.IsOver, withinSeconds);
        return answer;
    }

    protected T? Play<T>(Func<Action<bool, T>, IEnumerator> operation, double withinSeconds = 30)
    {
        T? answer = default;
        Play(done => operation((isDone, value) => answer = value), withinSeconds);
        return answer;
    }

    /// <summary>Puts a new player on the back end's list.</summary>
    protected string NewPlayer()
    {
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        return AWS_APIManager.GetUserID();
    }

    private void SwitchOff()
    {
        if (_world is null)
            return;
        Assert.Empty(_world.Log.Errors);
        _world.Dispose();
        _world = null;
    }
}
