using System.Diagnostics;
using Game.Framework;

namespace Tests;

/// <summary>Kills a process that only saves, 200 times at random moments, and checks the files that are left.</summary>
public sealed class KilledSaveTests
{
    private const int Folders = 8;
    private const int KillsInEach = 25;

    [Fact]
    public void EachValueIsOldOrNewWheneverTheProcessDies() =>
        Parallel.For(0, Folders, new ParallelOptions { MaxDegreeOfParallelism = Folders }, KillAgainAndAgain);

    private static void KillAgainAndAgain(int number)
    {
        var chance = new Random(number);
        string folder = Directory.CreateTempSubdirectory("killed").FullName;
        for (int i = 0; i < KillsInEach; i++)
        {
            int told = RunAndKill(folder, chance.Next(0, 30));
            using var world = new World(new WorldOptions { DataFolder = folder });
            int round = PPManager.GetInt("int_Round");
            string[] text = PPManager.GetString("string_Round").Split(' ', StringSplitOptions.RemoveEmptyEntries);
            Assert.InRange(round, told, told + 1);
            Assert.Equal(500, text.Length);
            Assert.InRange(int.Parse(Assert.Single(text.Distinct())), round, round + 1);
            Assert.Equal(PPManager.GetInt("int_Pieces"), PPManager.GetInt("int_Price"));         // these two are always written together
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Returns the last round that the process has certainly saved.</summary>
    private static int RunAndKill(string folder, int milliseconds)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "SaveWriter.dll");
        var start = new ProcessStartInfo("dotnet", [program, folder]) { RedirectStandardOutput = true };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";         // a killed process would leave its diagnostic pipes behind
        using Process writer = Process.Start(start)!;
        int last = int.Parse(writer.StandardOutput.ReadLine()!);
        var time = Stopwatch.StartNew();
        while (time.ElapsedMilliseconds < milliseconds)
            last = int.Parse(writer.StandardOutput.ReadLine()!);
        writer.Kill();
        while (writer.StandardOutput.ReadLine() is { } line)
            last = int.TryParse(line, out int round) ? Math.Max(last, round) : last;      // the end of the last line may be missing
        writer.WaitForExit();
        return last;
    }
}
