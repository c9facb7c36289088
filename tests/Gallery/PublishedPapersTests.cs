using Game.App;
using Game.Gallery;

namespace Tests.Gallery;

/// <summary>Papers that are published on the content host replace those that came with the game.</summary>
public sealed class PublishedPapersTests : GameOnServers
{
    private const string Published = "OfficialWork_Detail.csv";

    public PublishedPapersTests()
    {
        GoToTitle();
        SceneLoadManager.Instance!.LoadScene(SceneName.Gallery);
        Until(() => Scenes.Active == "Gallery" && Taps.Enabled && Tree.First<Controlle_Menu>()!.List.Children.Count > 0);
    }

    private static Controlle_GalleryOfficialWork Papers => Tree.First<Controlle_GalleryOfficialWork>()!;

    /// <summary>If the host cannot be reached, or the player does not want to wait for it, the old ones are used.</summary>
    [Theory]
    [InlineData("ok", "1 / 8")]
    [InlineData("fail", "1 / 6")]
    [InlineData("says <html>", "1 / 6")]
    [InlineData("hang", "1 / 6")]
    public void TheNewestPapersAreRead(string host, string count)
    {
        Servers.SetFault(Published, host);
        Papers.isS3 = true;
        Papers.InitOfficialWork();
        Until(() => Parcels.Length > 0 || Tree.First<LoadingView>() is { WayBack.Node.ActiveInTree: true });
        Tree.First<LoadingView>()?.WayBack.Click();
        Until(() => Parcels.Length > 0 && Taps.Enabled);
        Array.Find(Parcels, parcel => parcel.Node.Name == "official_theatre")!.Tap();
        Until(() => Papers.gallery_official_base.ActiveInTree && Taps.Enabled);
        Assert.Equal(count, Papers.Text_PageNum.Value);
    }

    private static Parcel[] Parcels => [.. Tree.All<Parcel>().Where(parcel => parcel.Node.ActiveInTree)];
}
