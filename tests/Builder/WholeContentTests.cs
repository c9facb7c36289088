using ContentBuilder;
using Game.Framework;

namespace Tests;

public sealed class WholeContentTests
{
    /// <summary>Names in scenes and templates are found, drawings can be drawn. What is built stays for the plays.</summary>
    [Fact]
    public void TheGamesContentHasNoMistake()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Game.slnx")))
            root = Path.GetDirectoryName(root)!;
        var builder = new Builder(Path.Combine(root, "content"), Path.Combine(root, "build", "content"), typeof(PPManager).Assembly);
        builder.Build();
        Assert.Empty(builder.Problems);
    }
}
