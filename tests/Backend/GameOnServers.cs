using System.Collections;
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.Json;
using Game;
using Game.App;
using Game.Backend;
using Game.Framework;
using Services;

namespace Tests;

/// <summary>The whole game without a window, and real servers that keep running, so that several devices can talk to them one after another.</summary>
public abstract class GameOnServers : IDisposable
{
    private const float FrameSeconds = 1 / 60f;
    private static readonly TimeSpan LongestJob = TimeSpan.FromSeconds(10);

    private readonly ManualTime _time = new();
    private readonly ConcurrentQueue<(string Call, string Body)> _requests = new();
    private World? _world;

    protected GameOnServers()
    {
        Assert.Empty(WholeContent.Problems);
        Servers = GameServers.Start(new ServerOptions
        {
            Time = _time,
            Files = Path.Combine(WholeContent.Root, "build", "content", "hosts"),
            Bundles = Folder,
        }).GetAwaiter().GetResult();
        Servers.CallReceived += (call, body) => _requests.Enqueue((call, body));
        try
        {
            SwitchOn("first");
        }
        catch
        {
            _world?.Dispose();                          // otherwise every later test on this thread would fail, too
            throw;
        }
    }

    /// <summary>Contains the devices' saves. The bundle host serves its files, too.</summary>
    protected string Folder { get; } = Directory.CreateTempSubdirectory("devices").FullName;

    protected GameServers Servers { get; }

    protected static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    public void Dispose()
    {
        SwitchOff();
        Servers.DisposeAsync().AsTask().Wait();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game on the current device and starts it on another one. Each device keeps its own save.</summary>
    protected void SwitchOn(string device)
    {
        SwitchOff();
        _world = new World(new WorldOptions { Time = _time, Seed = 1, DataFolder = Path.Combine(Folder, device), Registry = new Registry(typeof(GameStart).Assembly) });
        ServerAddresses.Current = JsonRecord.Read<ServerAddresses>(JsonSerializer.Serialize(Servers.Access))!;
        Work.Release = Servers.Release;
        Scenes.Open("InitApp");
        Until(() => AppManager.AppManagerInitOK);
        Tree.Find("InitScene")!.Destroy();              // the title would send requests, too
    }

    /// <summary>
    /// Runs frames until a condition is met. Before the clock advances, all background work is finished, except delayed answers of the servers, which wait for
    /// the clock.
    /// </summary>
    protected void Until(Func<bool> isSo, double withinSeconds = 30, [CallerArgumentExpression(nameof(isSo))] string what = "")
    {
        double end = Clock.RealTime + withinSeconds;
        while (!isSo())
        {
            Assert.True(Clock.RealTime < end, $"It never came: {what}");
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

    /// <summary>Runs an operation to its end. Returns null if it has not called back.</summary>
    protected bool? Play(Func<Action<bool>, IEnumerator> operation, double withinSeconds = 30)
    {
        bool? answer = null;
        Routine routine = Background.Run(operation(isDone => answer = isDone));
        Until(() => routine.IsOver, withinSeconds);
        return answer;
    }

    /// <summary>Waits for the callback of an operation that runs by itself.</summary>
    protected bool Answer(Action<Action<bool>> operation, double withinSeconds = 30)
    {
        bool? answer = null;
        operation(isDone => answer = isDone);
        Until(() => answer is not null, withinSeconds);
        return answer!.Value;
    }

    protected T? Play<T>(Func<Action<bool, T>, IEnumerator> operation, double withinSeconds = 30)
    {
        T? answer = default;
        Play(done => operation((isDone, value) => answer = value), withinSeconds);
        return answer;
    }

    /// <summary>Returns all requests to the servers since the last call.</summary>
    protected (string Call, string Body)[] Requests()
    {
        var requests = new List<(string, string)>();
        while (_requests.TryDequeue(out (string, string) request))
            requests.Add(request);
        return [.. requests];
    }

    protected string[] Calls() => [.. Requests().Select(request => request.Call)];

    /// <summary>Registers a new player with the back end.</summary>
    protected string NewPlayer()
    {
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        Calls();
        return AWS_APIManager.GetUserID();
    }

    /// <summary>Opens the title, and waits until taps get through.</summary>
    protected void GoToTitle()
    {
        Scenes.Open("Title");
        Until(() => Scenes.Active == "Title" && Taps.Enabled);
    }

    /// <summary>Marks all news as read, so that no popup opens by itself in the lobby.</summary>
    protected static void ReadAllNews() => PPManager.SetString(PPKey.string_ReadNews, string.Join(',', Enumerable.Range(1, 99)));

    /// <summary>The files that would be left on the first device if the game were killed now.</summary>
    protected SaveFiles Killed(int frame)
    {
        string copy = Directory.CreateDirectory(Path.Combine(Folder, $"killed{frame}")).FullName;
        foreach (string file in Directory.GetFiles(Path.Combine(Folder, "first")))
        {
            if (!file.EndsWith("-shm", StringComparison.Ordinal) && !file.EndsWith(".new", StringComparison.Ordinal))     // may be locked
                File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        return new SaveFiles(copy);
    }

    protected static string Text(SaveFiles files, string key) => files.Prefs.TryGet(key, out SaveValue value) ? value.ToString() : "";

    private void SwitchOff()
    {
        if (_world is null)
            return;
        LogEntry[] errors = [.. _world.Log.Errors];
        _world.Dispose();
        _world = null;
        Servers.HangUp();
        Assert.Empty(errors);
    }
}
