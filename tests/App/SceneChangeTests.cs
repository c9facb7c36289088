using System.Collections;
using Game.App;
using Game.Framework;
using Game.Home;
using Game.Ui;

namespace Tests;

public sealed class SceneChangeTests : GameOnServers
{
    private const string Cargo = "cargo";

    private readonly List<string> _opened = [];

    public SceneChangeTests() => Scenes.Loaded += _opened.Add;

    private static PopUp_Common? Window => AppScene.Popup!.GetShowPopupObjct()?.Get<PopUp_Common>();

    [Fact]
    public void ARequestDuringTheFadeTakesTheOthersPlace()
    {
        NewPlayer();
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Wait(0.2);
        SceneLoadManager.Instance.LoadScene(SceneName.Shop);
        SceneLoadManager.Instance.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        Wait(2);
        Assert.Equal(["Load", "Shop"], _opened);
    }

    [Fact]
    public void NoMusicBeginsWhileThePlayerLeaves()
    {
        NewPlayer();
        SceneLoadManager.Instance!.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        SceneLoadManager.Instance.LoadScene(SceneName.Gacha);
        Wait(0.2);
        AudioExtentions.Play("bgm/shop");
        AudioManager.AudioManagerInstance!.playAandBLoop("bgm/shop", "bgm/shop", 0.2f, 0.2f);       // music with an intro
        Until(() => Scenes.Active == "Load");
        Assert.Null(Music.Current);
        Until(() => Scenes.Active == "Gacha" && Taps.Enabled);
        Assert.EndsWith("gacha_main", Music.Current?.Name, StringComparison.Ordinal);
    }

    /// <summary>Without it, the old scene would be seen once more before it gets dark.</summary>
    [Fact]
    public void TheMenuStaysUntilTheScreenIsDark()
    {
        NewPlayer();
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
        AppScene.HeaderMng!.btn_menu_click(soundPlay: false);
        Node menu = AppScene.HeaderMng.go_Popup_HomeMenu!;
        Wait(0.5);
        menu.Get<Popup_HomeMenu>()!.MoveTo(SceneName.Shop);
        Wait(0.4);
        Assert.True(menu.Exists());
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        Assert.Equal((false, false), (menu.Exists(), AppScene.Popup!.isPopupShowing));
    }

    /// <summary>If the player closes an error popup while another scene is being loaded, he still gets there.</summary>
    [Fact]
    public void AReloadDoesNotStopAnotherChange()
    {
        NewPlayer();
        SceneLoadManager.Instance!.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home" && Taps.Enabled);
        SceneLoadManager.Instance.LoadScene(SceneName.Shop);
        Wait(0.2);
        SceneLoadManager.Instance.RefreshThisScene();
        Until(() => Scenes.Active == "Load");
        SceneLoadManager.Instance.RefreshThisScene();
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        Assert.Equal(["Load", "Home", "Load", "Shop"], _opened);
    }

    /// <summary>Otherwise it would open without its bundles.</summary>
    [Fact]
    public void ASceneRequestedDuringLoadingIsPreparedToo()
    {
        NewPlayer();
        SceneLoadManager.Instance!.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Load" && Taps.Enabled);
        SceneLoadManager.Instance.LoadScene(SceneName.StorySelect);
        Until(() => Scenes.Active == "StorySelect");
        Assert.Equal(["Load", "Load", "StorySelect"], _opened);
    }

    [Fact]
    public void APreparationThatBreaksLeadsBack()
    {
        NewPlayer();
        Scenes.Loaded += _ => Tree.Tagged(GlobalData.Tag_SceneManager)?.Add<Breaks>();
        SceneLoadManager.Instance!.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Load");
        Until(() => Scenes.Active == "Title" && Taps.Enabled);
        Assert.Contains("no shop today", Assert.Single(World.Current.Log.Errors).ToString(), StringComparison.Ordinal);
        World.Current.Log.Clear();
    }

    [Fact]
    public void ALargeDownloadIsAskedAboutOnceAndThenKept()
    {
        PutCargo(megabytes: 21);
        GoHome();
        Until(() => Window is not null);
        Assert.Contains("22 MB", Body, StringComparison.Ordinal);           // the list of its contents counts, too
        Press(PopupBtnIndex.Btn1);
        Until(() => AppScene.Popup!.goCanvasPopup_Back.GetBelow<LoadingView>() is { Text_GaugeValue.Value: "100.00%" });
        Until(() => Scenes.Active == "Home");
        Assert.True(AssetBundleDownloader.Instance!.CheckLoadedAssetBundles([Cargo]));
        SceneLoadManager.Instance!.LoadScene(SceneName.Shop);
        Until(() => Scenes.Active == "Shop" && Taps.Enabled);
        Assert.False(AssetBundleDownloader.Instance.CheckLoadedAssetBundles([Cargo]));
        SceneLoadManager.Instance.LoadScene(SceneName.Home);
        Until(() => Scenes.Active == "Home");
        Assert.Null(Window);
        Assert.True(AssetBundleDownloader.Instance.CheckLoadedAssetBundles([Cargo]));
    }

    [Theory]
    [InlineData("refused", 21, "搬")]
    [InlineData("not on the list", 1, "ERROR: \nCRC Dictionary not contains key")]
    [InlineData("damaged", 1, "ERROR: \nCannot load content of Assetbundle cargo")]
    [InlineData("not sent", 1, "ERROR")]
    public void ADownloadThatDoesNotComeLeadsBackToTheTitle(string how, int megabytes, string text)
    {
        PutCargo(megabytes);
        if (how == "not on the list")
            File.WriteAllText(Path.Combine(Folder, "all.csv"), "other,1\n");
        if (how == "damaged")
            File.WriteAllText(Path.Combine(Folder, Cargo), "half a bundle");
        if (how == "not sent")
            Servers.SetFault(Cargo, "fail");
        GoHome();
        Until(() => Window is not null);
        Assert.Contains(text, Body, StringComparison.Ordinal);
        Press(PopupBtnIndex.BtnClose);
        Until(() => Scenes.Active == "Title" && Taps.Enabled);
        Assert.False(AppScene.Popup!.isPopupShowing);
    }

    private static string Body => string.Concat(Window!.Node.Part("Fields/Body").GetAllBelow<Text>().Select(text => text.Value));

    private void Press(PopupBtnIndex button)
    {
        Wait(0.5);
        Window!.Btn_Click_Event((int)button);
    }

    private void PutCargo(int megabytes)
    {
        using SmallContent content = new SmallContent().With($"bundles/{Cargo}/texts/list.txt", new string('x', megabytes << 20));
        string[] ofRoom = ["bg_olvan", "bgm_normal", "bg_spine"];
        foreach (string needed in new[] { "AppCommonSceneSO", "HomeSceneSO", "ShopSceneSO" }.SelectMany(table => TableAsset.Load<LoadSceneSO>(table)!.List_Assetbundle).Union(ofRoom))
            content.With($"bundles/{needed}/texts/{needed}.txt", "");
        var build = new Thread(() => content.Build());      // the builder creates its own world, and a thread can only have one
        build.Start();
        build.Join();
        foreach (string file in Directory.GetFiles(Path.Combine(content.Built, "bundles")))
            File.Copy(file, Path.Combine(Folder, Path.GetFileName(file)));
    }

    private void GoHome()
    {
        NewPlayer();
        AssetBundleDownloader bundles = AssetBundleDownloader.Instance!;
        bundles.SelectABLoadType = AssetbundleLocation.S3_Release;
        Assert.True(Answer(bundles.GetAssetbundleVersion));
        Assert.True(Answer(bundles.GetCRCFromServer));
        Scenes.Loaded += scene =>
        {
            if (scene == "Load")
                Tree.Tagged(GlobalData.Tag_SceneManager)!.Add<NeedsCargo>();
        };
        SceneLoadManager.Instance!.LoadScene(SceneName.Title);
        Until(() => Scenes.Active == "Title" && Taps.Enabled);
        SceneLoadManager.Instance.LoadScene(SceneName.Home);
    }

    private sealed class NeedsCargo : Component, IScenePreparation
    {
        public SceneName Target => SceneName.Home;

        public IEnumerator LoadResources()
        {
            Node.Get<SM_LoadBase>()!.AddAssetbundleTag(Cargo, "", Cargo);
            yield return null;
        }
    }

    private sealed class Breaks : Component, IScenePreparation
    {
        public SceneName Target => SceneName.Shop;

        public IEnumerator LoadResources() => throw new InvalidOperationException("no shop today");
    }
}
