using Desktop;
using Game;

namespace Tests;

public sealed class PlayTests
{
    public static TheoryData<string> Plays => [.. Directory.GetFiles(Folder, "*.play").Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    private static string Folder => Path.Combine(WholeContent.Root, "tests", "plays");

    /// <summary>Each file of tests/plays is played by a new player, as "./play --headless --seed 1 --drive FILE" does.</summary>
    [Theory]
    [MemberData(nameof(Plays))]
    public void APlayHolds(string play)
    {
        Assert.Empty(WholeContent.Problems);
        var output = new StringWriter();
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Seed = 1 });
        using var servers = new LocalServers();
        servers.Connect();
        int exitCode = Headless.Run(world, Path.Combine(Folder, $"{play}.play"), output);
        Assert.True(exitCode == 0, output.ToString());
    }
}
