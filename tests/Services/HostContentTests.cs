using System.Text.Json;
using Game.Framework;

namespace Tests;

public sealed class HostContentTests
{
    /// <summary>Otherwise no bundle would be found after the next release.</summary>
    [Fact]
    public void TheBundleHostKnowsThisVersionOfTheGame()
    {
        Assert.Empty(WholeContent.Problems);
        using var world = new World(new WorldOptions { Time = new ManualTime() });
        using JsonDocument versions = JsonDocument.Parse(File.ReadAllText(Path.Combine(WholeContent.Root, "build", "content", "hosts", "bundles", "version.json")));
        Assert.Equal("1", versions.RootElement.GetProperty(AppInfo.Version).GetProperty("Android").ToString());
    }
}
