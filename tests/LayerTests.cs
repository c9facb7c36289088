using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>Each layer of the game only uses the layers below it.</summary>
public sealed partial class LayerTests
{
    [Theory]
    [InlineData("Framework", "Framework")]
    [InlineData("Player", "Framework", "Player")]
    [InlineData("Ui", "Framework", "Ui")]
    [InlineData("App", "Framework", "Player", "Ui", "App")]
    public void ALayerKnowsOnlyThoseBelow(string layer, params string[] known)
    {
        IEnumerable<string> found =
            from file in FilesOf(layer)
            from line in File.ReadLines(file)
            where line.StartsWith("using Game.", StringComparison.Ordinal) && !known.Contains(line[..^1].Split('.')[1])
            select $"{Path.GetFileName(file)}: {line}";
        Assert.Empty(found);
    }

    /// <summary>The classes of the layer Player can be used without a using directive, so their names are searched in the layers below.</summary>
    [Theory]
    [InlineData("Framework")]
    [InlineData("Ui")]
    public void NoClassOfThePlayerIsNamedIn(string layer)
    {
        HashSet<string> things = [.. FilesOf("Player").SelectMany(file => Declared().Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value)];
        Assert.Contains("CoinManager", things);
        Assert.Empty(
            from file in FilesOf(layer)
            where !file.EndsWith("PPKey.cs", StringComparison.Ordinal)                  // the names of saved values are also those of their records
            from line in File.ReadLines(file)
            let code = line.Split("//")[0]
            from word in Word().Matches(Quoted().Replace(code, "")).Select(match => match.Value)
            where things.Contains(word)
            select $"{Path.GetFileName(file)}: {line}");
    }

    private static IEnumerable<string> FilesOf(string layer) =>
        Directory.EnumerateFiles(Path.Combine(Path.GetDirectoryName(ThisFile())!, "..", "src", "Game", layer), "*.cs", SearchOption.AllDirectories);

    private static string ThisFile([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"^public .*\b(?:class|record struct|record|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declared();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex("\"[^\"]*\"")]
    private static partial Regex Quoted();
}
