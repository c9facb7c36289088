using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>Each floor of the game stands on those below it and knows nothing of those above.</summary>
public sealed partial class FloorTests
{
    [Theory]
    [InlineData("Framework", "Framework")]
    [InlineData("Player", "Framework", "Player")]
    [InlineData("Ui", "Framework", "Ui")]
    [InlineData("App", "Framework", "Player", "Ui", "App")]
    public void AFloorStandsOnThoseBelow(string floor, params string[] known)
    {
        IEnumerable<string> found =
            from file in FilesOf(floor)
            from line in File.ReadLines(file)
            where line.StartsWith("using Game.", StringComparison.Ordinal) && !known.Contains(line[..^1].Split('.')[1])
            select $"{Path.GetFileName(file)}: {line}";
        Assert.Empty(found);
    }

    /// <summary>What the player has needs no using line; the floors that do not know it must not name it either.</summary>
    [Theory]
    [InlineData("Framework")]
    [InlineData("Ui")]
    public void WhatThePlayerHasIsNoMatterOf(string floor)
    {
        HashSet<string> things = [.. FilesOf("Player").SelectMany(file => Declared().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value)];
        Assert.Contains("CoinManager", things);
        Assert.Empty(
            from file in FilesOf(floor)
            where !file.EndsWith("PPKey.cs", StringComparison.Ordinal)                  // the names of saved values are those of their records
            from line in File.ReadLines(file)
            let code = line.Split("//")[0]
            from word in Word().Matches(Quoted().Replace(code, "")).Select(match => match.Value)
            where things.Contains(word)
            select $"{Path.GetFileName(file)}: {line}");
    }

    private static IEnumerable<string> FilesOf(string floor) =>
        Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(ThisFile())!, "..", "src", "Game", floor), "*.cs", SearchOption.AllDirectories);

    private static string ThisFile([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"^public .*\b(?:class|record struct|record|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex("\"[^\"]*\"")]
    private static partial Regex Quoted();
}
