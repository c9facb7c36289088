using Game.App;
using Game.Framework.Util;
using Game.Story;

namespace Tests;

public sealed class StillScreenTests : GameOnServers
{
    /// <summary>How often something may happen by itself: a figure blinks, or a minute has passed.</summary>
    private const int MostEvents = 10;

    [Theory]
    [InlineData(SceneName.Title)]
    [InlineData(SceneName.StorySelect)]
    [InlineData(SceneName.Home)]
    [InlineData(SceneName.Shop)]
    [InlineData(SceneName.Mission)]
    [InlineData(SceneName.Gacha)]
    [InlineData(SceneName.Gallery)]
    public void AFrameInWhichNothingHappensAllocatesNothing(SceneName scene)
    {
        NewPlayer();
        OpeningChapter.Skip();
        SceneLoadManager.Instance!.LoadScene(scene);
        Until(() => Scenes.Active == scene.ToString() && Taps.Enabled);
        Wait(3);
        long[] bytes = new long[200];
        for (int i = 0; i < bytes.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            World.Current.Frame(1 / 60f);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.True(bytes.Count(count => count > 0) <= MostEvents, $"Bytes of each frame: {string.Join(' ', bytes)}");
    }
}
