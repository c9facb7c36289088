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

/// <summary>The whole game without a window, and real servers that outlive it: one device after the other can talk to them.</summary>
public abstract class GameOnServers : IDisposable
{
    private const float FrameSeconds = 1 / 60f;
    private static readonly TimeSpan LongestJob = TimeSpan.FromSeconds(10);

    private readonly ManualTime _time = new();
    private readonly ConcurrentQueue<(string Call, string Body)> _asked = new();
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
        Servers.Asked += (call, body) => _asked.Enqueue((call, body));
        try
        {
            SwitchOn("first");
        }
        catch
        {
            _world?.Dispose();                          // else every later test on this thread would fail, too
            throw;
        }
    }

    /// <summary>Holds the devices' saves; the bundle host serves it, too.</summary>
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

    /// <summary>Starts the game on a device, and ends it on the one before. Each device keeps its own save.</summary>
    protected void SwitchOn(string device)
    {
        SwitchOff();
        _world = new World(new WorldOptions { Time = _time, Seed = 1, DataFolder = Path.Combine(Folder, device), Registry = new Registry(typeof(GameStart).Assembly) });
        ServerAddresses.Current = JsonRecord.Read<ServerAddresses>(JsonSerializer.Serialize(Servers.Access))!;
        Work.Release = Servers.Release;
        Scenes.Open("InitApp");
        Until(() => AppManager.AppManagerInitOK);
        Tree.Find("InitScene")!.Destroy();              // the title would talk to the servers, too
    }

    /// <summary>Lets frames pass. The clock stands still while anything is under way that does not wait for it.</summary>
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

    /// <summary>Plays an operation to its end; null when it has answered nothing.</summary>
    protected bool? Play(Func<Action<bool>, IEnumerator> operation, double withinSeconds = 30)
    {
        bool? answer = null;
        Routine routine = Background.Run(operation(isDone => answer = isDone));
        Until(() => routine.IsOver, withinSeconds);
        return answer;
    }

    /// <summary>Waits for the answer to something that runs by itself.</summary>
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

    /// <summary>What the servers have been asked since this was last called.</summary>
    protected (string Call, string Body)[] Requests()
    {
        var asked = new List<(string, string)>();
        while (_asked.TryDequeue(out (string, string) request))
            asked.Add(request);
        return [.. asked];
    }

    protected string[] Calls() => [.. Requests().Select(request => request.Call)];

    /// <summary>Puts a new player on the back end's list.</summary>
    protected string NewPlayer()
    {
        Assert.True(Play(Backend.IEnumerator_CreateUserDataRecord));
        Calls();
        return AWS_APIManager.GetUserID();
    }

    /// <summary>Opens the title, and waits until it takes taps.</summary>
    protected void GoToTitle()
    {
        Scenes.Open("Title");
        Until(() => Scenes.Active == "Title" && Taps.Enabled);
    }

    /// <summary>Nothing new waits in the foyer, and so no window opens there by itself.</summary>
    protected static void ReadAllNews() => PPManager.SetString(PPKey.string_ReadNews, string.Join(',', Enumerable.Range(1, 99)));

    /// <summary>What the first device would find if the game had been killed now.</summary>
    protected SaveFiles Killed(int frame)
    {
        string copy = Directory.CreateDirectory(Path.Combine(Folder, $"killed{frame}")).FullName;
        foreach (string file in Directory.GetFiles(Path.Combine(Folder, "first")))
        {
            if (!file.EndsWith("-shm", StringComparison.Ordinal) && !file.EndsWith(".new", StringComparison.Ordinal))     // a mirror that is being written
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
