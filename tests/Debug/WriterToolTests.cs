using Game.Debug;
using Game.Framework;
using Game.Story;

namespace Tests;

public sealed class WriterToolTests : GameOnServers
{
    /// <summary>Items that a writer has noted are in the bag in every stage that he opens; players do not have them.</summary>
    [Theory]
    [InlineData(true, "iteminfo_wick_1 iteminfo_pole_1 a_thing")]
    [InlineData(false, "")]
    public void ThingsThatWereNotedDownAreInTheBag(bool hasTools, string expected)
    {
        NewPlayer();
        Workbench.Lay(hasTools);
        PPManager.SetString("debug_listitem", "iteminfo_wick_1,iteminfo_pole_1,a_thing");
        GoToTitle();
        SM_GameDebug.PlayStoryAt("1_2");
        Until(() => Tree.First<SM_StoryGame>() is { IsPlaying: true });
        Wait(0.1);
        Assert.Equal(expected, string.Join(' ', Tree.First<SM_StoryGame>()!.ItemsController.ListCurrentItems.Select(item => item.ItemID)));
    }

    [Theory]
    [InlineData(5, 8, 10, false, false, 2)]
    [InlineData(-5, 3, 10, false, false, -3)]
    [InlineData(1, 3, 10, false, true, 7)]
    [InlineData(1, 3, 10, true, true, -3)]
    public void ACountStaysWithinItsEnds(int change, int now, int most, bool toNone, bool toAll, int added) =>
        Assert.Equal(added, DebugMenuManager.GetCount(change, now, most, toNone, toAll));
}
