using Desktop;
using Game;

namespace Tests;

/// <summary>The tabs of the stall show which one is open.</summary>
public sealed class TabTests
{
    [Theory]
    [InlineData("tap Tab_3; tap Tab_4")]
    [InlineData("tap Tab_3; tap Tab_1; tap Tab_3")]
    public void HoweverFastTheyAreTappedOneIsLit(string taps)
    {
        Assert.Empty(WholeContent.Problems);
        string file = Path.GetTempFileName();
        File.WriteAllText(file, $"go Shop; wait 1; {taps}; wait 1".Replace("; ", "\n", StringComparison.Ordinal));
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Seed = 1 });
        using var servers = new LocalServers("");
        servers.Connect();
        Assert.Equal(0, Headless.Run(world, file, TextWriter.Null));
        File.Delete(file);
        Assert.Equal([$"Tab_{taps[^1]}"], Tree.All<Image>().Where(image => image.Node.Name == "Ef_select" && image.Fill > 0f).Select(image => image.Node.Parent!.Name));
    }
}
