using System.Text;
using ContentBuilder;

namespace Tests;

/// <summary>A content folder that a test creates. It is built like the real one.</summary>
public sealed class SmallContent : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;

    public string Built => Path.Combine(_folder, "built");

    public SmallContent With(string path, string text, Encoding? encoding = null)
    {
        string full = Path.Combine(_folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text, encoding ?? new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
        return this;
    }

    public Builder Build()
    {
        var builder = new Builder(Path.Combine(_folder, "content"), Built, typeof(SmallContent).Assembly);
        builder.Build();
        return builder;
    }

    /// <summary>Opens a game with this content.</summary>
    public World Open()
    {
        Assert.Empty(Build().Problems);
        return new World(new WorldOptions { Time = new ManualTime(), Seed = 1, Content = Built, Registry = new Registry(typeof(SmallContent).Assembly) });
    }

    /// <summary>Copies the game's own resources beside the bundles that are built here. Returns the folder.</summary>
    public string BesideTheWholeContent()
    {
        Assert.Empty(With("tables/own.txt", "").Build().Problems);
        Assert.Empty(WholeContent.Problems);
        File.Delete(Path.Combine(Built, Bundle.BuiltIn));
        foreach (string part in (ReadOnlySpan<string>)[Bundle.BuiltIn, "fonts"])
            File.CreateSymbolicLink(Path.Combine(Built, part), Path.Combine(WholeContent.Root, "build", "content", part));
        return Built;
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
