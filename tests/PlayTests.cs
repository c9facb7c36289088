using Desktop;
using Game;

namespace Tests;

public sealed class PlayTests
{
    public static TheoryData<string> Plays => [.. Directory.GetFileSystemEntries(Folder).Select(play => Path.GetFileName(play)).Order(StringComparer.Ordinal)];

    private static string Folder => Path.Combine(WholeContent.Root, "tests", "plays");

    /// <summary>
    /// Each file in tests/plays is played by a new player, like "./play --headless --seed 1 --drive FILE". The files in a folder belong to one player, who
    /// closes the game after each; "2@cabin.play" is played on another device with its own save and the same servers.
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
            Play(file, Path.Combine(data, DeviceOf(file)), servers: Path.Combine(data, "servers"));
        Directory.Delete(data, recursive: true);
    }

    /// <summary>Taps, drags and keys at random. This test runs only a few of these evenings; docs/plays.md explains how to run more.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void WhateverIsPressedThePlayerCanGoOn(int seed)
    {
        Assert.Empty(WholeContent.Problems);
        string file = Path.GetTempFileName();
        File.WriteAllText(file, "roam 200");
        Play(file, data: "", seed);
        File.Delete(file);
    }

    internal static void Play(string file, string data, int seed = 1, string servers = "")
    {
        var output = new StringWriter();
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Seed = seed, Data = data });
        using var local = new LocalServers(servers);
        using World game = world;                       // the game ends before the servers, as it does for a player
        local.Connect();
        var watches = new Node("Watches");
        watches.KeepAcrossScenes();
        TapWatch taps = watches.Add<TapWatch>();
        TurnWatch turns = watches.Add<TurnWatch>();
        ClickWatch clicks = watches.Add<ClickWatch>();
        int exitCode = Headless.Run(world, file, output);
        Assert.True(exitCode == 0, $"With seed {seed}:\n{output}");
        string faults = string.Join('\n', taps.Missed.Concat(turns.Met).Concat(clicks.Doubled));
        Assert.True(faults == "", $"With seed {seed}:\n{faults}");
    }

    private static string DeviceOf(string file) => Path.GetFileNameWithoutExtension(file).Split('@') is [_, var name] ? name : "own";
}
