using System.Diagnostics;
using ContentBuilder;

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

    /// <summary>
    /// Runs the builder in a process of its own, with the settings of tools/setup.sh. In this one, with its hundred threads, it would need twice the memory.
    /// </summary>
    private static string[] Build()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Builder).Assembly.Location]) { WorkingDirectory = Root, RedirectStandardError = true };
        start.Environment["FC_LANG"] = "en";
        start.Environment["GLIBC_TUNABLES"] = "glibc.malloc.hugetlb=1:glibc.malloc.arena_max=2";
        start.Environment["DOTNET_GCgen0size"] = "0x2000000";
        using Process builder = Process.Start(start)!;
        string problems = builder.StandardError.ReadToEnd();
        builder.WaitForExit();
        return builder.ExitCode == 0 ? [] : problems.Split('\n');
    }
}
