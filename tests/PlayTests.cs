using Desktop;
using Game;

namespace Tests;

public sealed class PlayTests
{
    public static TheoryData<string> Plays => [.. Directory.GetFileSystemEntries(Folder).Select(play => Path.GetFileName(play)).Order(StringComparer.Ordinal)];

    private static string Folder => Path.Combine(WholeContent.Root, "tests", "plays");

    /// <summary>
    /// Each file of tests/plays is played by a new player, as "./play --headless --seed 1 --drive FILE" does. The files of a folder are one player's,
    /// who closes the game after each.
    /// </summary>
    [Theory]
    [MemberData(nameof(Plays))]
    public void APlayHolds(string play)
    {
        Assert.Empty(WholeContent.Problems);
        string path = Path.Combine(Folder, play);
        if (File.Exists(path))
        {
            Play(path, data: "");
            return;
        }
        string data = Directory.CreateTempSubdirectory("player").FullName;
        foreach (string file in Directory.GetFiles(path).Order(StringComparer.Ordinal))
            Play(file, data);
        Directory.Delete(data, recursive: true);
    }

    private static void Play(string file, string data)
    {
        var output = new StringWriter();
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Seed = 1, Data = data });
        using var servers = new LocalServers();
        servers.Connect();
        int exitCode = Headless.Run(world, file, output);
        Assert.True(exitCode == 0, output.ToString());
    }
}
