using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>Each floor of the game stands on those below it and knows nothing of those above.</summary>
public sealed class FloorTests
{
    [Theory]
    [InlineData("Framework", "Framework")]
    [InlineData("Ui", "Framework", "Ui")]
    public void AFloorStandsOnThoseBelow(string floor, params string[] known)
    {
        string game = Path.Combine(Path.GetDirectoryName(ThisFile())!, "..", "src", "Game");
        IEnumerable<string> found =
            from file in Directory.EnumerateFiles(Path.Combine(game, floor), "*.cs", SearchOption.AllDirectories)
            from line in File.ReadLines(file)
            where line.StartsWith("using Game.", StringComparison.Ordinal) && !known.Contains(line[..^1].Split('.')[1])
            select $"{Path.GetFileName(file)}: {line}";
        Assert.Empty(found);
    }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
