using Desktop;
using Game.Framework;

namespace Tests;

/// <summary>The servers from the game's side, with faults that a play simulates.</summary>
public sealed class LocalServersTests : IDisposable
{
    private readonly World _world = new(new WorldOptions { Time = new ManualTime(), Seed = 1 });
    private readonly LocalServers _servers = new();

    public LocalServersTests() => _servers.Connect();

    public void Dispose()
    {
        _servers.Dispose();
        _world.Dispose();
    }

    /// <summary>
    /// Some requests block the frame until there is an answer. The clock of a play stands still meanwhile, but a delayed answer still arrives.
    /// </summary>
    [Theory]
    [InlineData("ok", 200, 0, 0.5)]
    [InlineData("fail", 500, 0, 0.5)]
    [InlineData("late 5", 200, 5, 5.5)]
    [InlineData("hang", 0, 10, 10.5)]
    public void AFaultAlsoAppliesWithinOneFrame(string how, int status, double least, double most)
    {
        Play($"server connect-test {how}");
        using WebRequest request = WebRequest.Post(ServerAddresses.Current.TableApi + "connect-test", "{}", "application/json", [("x-api-key", ServerAddresses.Current.ApiKey)]);
        while (!request.IsOver)
        {
        }
        Assert.Equal(status, request.Status);
        Assert.InRange(Clock.RealTime, least, most);
    }

    [Theory]
    [InlineData("ok", true)]
    [InlineData("late 2", true)]
    [InlineData("late 3.5", false)]                     // the game waits 3 seconds
    [InlineData("hang", false)]
    [InlineData("fail", false)]
    public void TheGameReadsTheTrustedTime(string how, bool isRead)
    {
        DateTime? read = null;
        NTPTimeManager manager = new Node("Time").AddToScene().Add<NTPTimeManager>();
        Play("clock +6h", $"server time {how}");
        manager.GetNow(time => read = time, forceGet: true);
        Play("wait 5");
        Assert.Equal(isRead, read is not null);
        if (isRead)
            Assert.InRange((_world.Clock.Source.GetUtcNow().DateTime.AddHours(9) - read!.Value).TotalSeconds, 2.9, 5.1);
    }

    private void Play(params string[] steps)
    {
        string file = Path.GetTempFileName();
        File.WriteAllLines(file, steps);
        var output = new StringWriter();
        Assert.True(Headless.Run(_world, file, output) == 0, output.ToString());
        File.Delete(file);
    }
}
