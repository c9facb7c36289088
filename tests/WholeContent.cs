using ContentBuilder;
using Game;

namespace Tests;

/// <summary>The game's own content, built once for all tests. It is where a game that is started from here finds it.</summary>
public static class WholeContent
{
    private static readonly Lazy<IReadOnlyCollection<string>> Built = new(Build);

    /// <summary>The folder of the solution.</summary>
    public static string Root { get; } = FindRoot();

    /// <summary>All mistakes in the content, each with file and line.</summary>
    public static IReadOnlyCollection<string> Problems => Built.Value;

    private static string FindRoot()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Game.slnx")))
            root = Path.GetDirectoryName(root)!;
        return root;
    }

    private static IReadOnlyCollection<string> Build()
    {
        var builder = new Builder(Path.Combine(Root, "content"), Path.Combine(Root, "build", "content"), typeof(GameStart).Assembly);
        builder.Build();
        return builder.Problems;
    }
}
