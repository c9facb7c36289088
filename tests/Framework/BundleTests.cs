using System.Globalization;
using Game.App;
using Game.Framework;

namespace Tests;

/// <summary>Bundles from a real host, downloaded before an action that needs them.</summary>
public sealed class BundleTests : GameOnServers
{
    private int _calls;

    public BundleTests()
    {
        AssetBundleDownloader.Instance!.SelectABLoadType = AssetbundleLocation.S3_Release;
        Offer("one", "chara");
        Offer("two", "chara");
        ReadTable("one", "two", "missing");
    }

    [Fact]
    public void AnActionWaitsForItsBundles()
    {
        ButtonAssetBundle button = Add();
        button.AddLoadingAssetBundle(() => _calls++, ["one", "two"], isConnectionView: true);
        Assert.Equal(0, _calls);
        Assert.True(AppScene.instance!.isEnableLodingView);
        Until(() => _calls == 1);
        Assert.False(button.Exists());
        Assert.False(AppScene.instance.isEnableLodingView);
        Assert.NotNull(AssetBundleLoader.Load<Template>("two", "Chara/chara_01_neko/chara_01_neko"));

        Add().AddLoadingAssetBundle(() => _calls++, ["one"]);
        Assert.Equal(2, _calls);                        // already open, so called immediately
    }

    [Fact]
    public void ABundleThatDoesNotComeIsReportedAndTheButtonCanBePressedAgain()
    {
        ButtonAssetBundle button = Add();
        button.m_ListAssetBundle = ["missing"];
        button.invokeAfterMethod += () => _calls++;
        button.ForceClicked();
        Assert.False(button.Interactable);
        Until(() => button.Interactable);
        Assert.Equal(0, _calls);
        Assert.True(AppScene.Popup!.isHavePopupShowing);
        Assert.False(AppScene.instance!.isEnableLodingView);
    }

    [Fact]
    public void ALargeDownloadWaitsForTheAnswer()
    {
        using (FileStream file = File.Create(Path.Combine(Folder, "missing")))
            file.SetLength(20 << 20);
        ButtonAssetBundle button = Add();
        button.m_ListAssetBundle = ["missing"];
        button.ForceClicked();
        Until(() => AppScene.Popup!.isHavePopupShowing);
        Requests();
        Wait(1);
        Assert.False(button.Interactable);
        AppScene.Popup!.GetShowPopupObjct()!.Get<PopUpManager>()!.PressCloseButton();
        Until(() => button.Interactable);
        Assert.False(AppScene.instance!.isEnableLodingView);
        Assert.Empty(Calls());
    }

    /// <summary>The options are: ask each time, download without asking, and neither ask nor download.</summary>
    [Theory]
    [InlineData(0, true, 2)]
    [InlineData(1, false, 2)]
    [InlineData(2, false, 1)]
    public void ThePlayerChoosesWhatBecomesOfVoices(int choice, bool isAsked, int wanted)
    {
        Offer("voice_new", "ui");
        ReadTable("voice_new", "one");
        PPManager.SetInt(PPKey.int_Option_iDownload_Voice, choice);
        string[] names = BundleDownload.Wanted(["voice_new", "one"]);
        Assert.Equal(wanted, names.Length);
        bool isOver = false;
        Background.Run(BundleDownload.Ask(["voice_new"], askFrom: 1, _ => isOver = true));
        Until(() => isOver || AppScene.Popup!.isHavePopupShowing);
        Assert.Equal(isAsked, !isOver);
    }

    /// <summary>A copy is used as long as its checksum matches the table, even if the save no longer lists it.</summary>
    [Fact]
    public void ABundleIsFetchedAnewWhenItHasChanged()
    {
        Assert.False(IsCurrent("one"));
        Assert.Contains("one", CallsWhileOpening("one"));
        Assert.True(IsCurrent("one"));
        PPManager.RemoveDeviceTexts(AssetBundleBase.CRC_Key);
        Assert.True(IsCurrent("one"));
        Assert.DoesNotContain("one", CallsWhileOpening("one"));
        Offer("one", "ui");
        ReadTable("one");
        PPManager.RemoveDeviceTexts(AssetBundleBase.CRC_Key);
        Assert.False(IsCurrent("one"));
        Assert.Contains("one", CallsWhileOpening("one"));
        Assert.True(IsCurrent("one"));
        string copy = BundleCache.Current.PartFileOf("one");
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(copy)!, $"{Path.GetFileNameWithoutExtension(copy)}.*"));      // old copies would fill the disk
        Assert.Null(AssetBundleLoader.Load<Template>("one", "Chara/chara_01_neko/chara_01_neko", skipError: true));
        Assert.True(Answer(AssetBundleDownloader.Instance!.AllAssetClearCache));
        Assert.False(IsCurrent("one"));
        Assert.DoesNotContain(PPManager.Keys, key => key.Contains("assetbundleversioncache", StringComparison.Ordinal));
    }

    /// <summary>
    /// The host is just replacing its files: the table already lists the new bundle, but the host still sends the old one. That is used until the next start.
    /// </summary>
    [Fact]
    public void ABundleThatDiffersFromTheTableIsFetchedOnce()
    {
        Offer("one", "ui");
        ReadTable("one");
        Offer("one", "chara");
        for (int visit = 0; visit < 2; visit++)
        {
            Assert.Equal(visit == 0, CallsWhileOpening("one").Contains("one"));
            Assert.True(IsCurrent("one"));
            Assert.True(Answer(AssetBundleDownloader.Instance!.GetCRCFromServer));      // as each time that the title opens
        }
    }

    [Fact]
    public void EachChangeOfABundleIsCounted()
    {
        CallsWhileOpening("one");
        Offer("one", "ui");
        ReadTable("one");
        CallsWhileOpening("one");
        Assert.Equal("2", PPManager.GetDeviceText(AssetBundleBase.VERSION_Key + "one"));
    }

    [Theory]
    [InlineData("stranger", "")]
    [InlineData("one ", "半角をチェック！！！")]
    [InlineData("one\u3000", "全角をチェック！！！")]
    public void ANameThatIsNotInTheTableIsReported(string name, string hint)
    {
        string problem = "";
        AssetBundleDownloader.Instance!.CheckCRCOfAssetBundles([name], (_, text) => problem = text);
        Assert.Equal($"CRC Dictionary not contains key {name}\n{hint}", problem);
    }

    [Fact]
    public void WithoutBundlesEverythingIsBuiltIn()
    {
        AssetBundleDownloader.Instance!.SelectABLoadType = AssetbundleLocation.Resources;
        Assert.NotEqual("", AssetBundleLoader.Load<string>("any", "TC/CSV/home/Home_Guide"));
        Assert.Equal("", AssetBundleLoader.Load<string>("any", "TC/CSV/home/Nothing"));
        Assert.Null(AssetBundleLoader.Load<string>("", "TC/CSV/home/Home_Guide"));
    }

    /// <summary>Their names come from a server.</summary>
    [Fact]
    public void NoNameLeadsOutOfTheFolderOfBundles()
    {
        const string outside = $"../{Bundle.BuiltIn}";
        Assert.True(File.Exists(Path.Combine(Assets.Folder, "bundles", outside)));
        AssetBundleDownloader bundles = AssetBundleDownloader.Instance!;
        bundles.SelectABLoadType = AssetbundleLocation.StreamingAsset;
        Assert.True(Answer(then => bundles.DownloadAssetBundle(["chara", outside], (_, isComplete, _) => then(isComplete))));
        Assert.Equal([true, false], [bundles.CheckLoadedAssetBundles(["chara"]), bundles.CheckLoadedAssetBundles([outside])]);
    }

    [Fact]
    public void TwoRunsBringOneBundleTogether()
    {
        List<string?> ends = [];
        for (int i = 0; i < 2; i++)
        {
            AssetBundleDownloader.Instance!.DownloadAssetBundle("one", (_, isComplete, error) =>
            {
                if (isComplete || error is not null)
                    ends.Add(error);
            });
        }
        Until(() => ends.Count == 2);
        Assert.Equal([null, null], ends);
    }

    /// <summary>Together they are larger than an int can count.</summary>
    [Fact]
    public void AVeryLargeDownloadIsMeasured()
    {
        foreach (string name in (string[])["large", "larger"])
        {
            using FileStream file = File.Create(Path.Combine(Folder, name));
            file.SetLength(3L << 30);                   // uses no space on the disk
        }
        double size = 0;
        AssetBundleDownloader.Instance!.GetSizeMustDownload(["large", "larger"], megabytes => size = megabytes);
        Until(() => size > 0);
        Assert.Equal(6144, size);
    }

    private static bool IsCurrent(string name)
    {
        bool isCurrent = false;
        AssetBundleDownloader.Instance!.CheckCRCOfAssetBundles([name], (answer, _) => isCurrent = answer);
        return isCurrent;
    }

    private string[] CallsWhileOpening(string name)
    {
        AssetBundleDownloader.Instance!.UnloadSAFE();
        Requests();
        Assert.True(Answer(then => AssetBundleDownloader.Instance.DownloadAssetBundle(name, (_, isComplete, error) =>
        {
            if (isComplete || error is not null)
                then(error is null);
        })));
        return Calls();
    }

    private static ButtonAssetBundle Add() => new Node("Button").AddToScene().Add<ButtonAssetBundle>();

    /// <summary>Copies one of the game's bundles to the host under another name.</summary>
    private void Offer(string name, string bundle) => File.Copy(Path.Combine(Assets.Folder, "bundles", bundle), Path.Combine(Folder, name), overwrite: true);

    private void ReadTable(params string[] bundles)
    {
        File.WriteAllLines(Path.Combine(Folder, "all.csv"), bundles.Select(name =>
            string.Create(CultureInfo.InvariantCulture, $"{name},{(File.Exists(Path.Combine(Folder, name)) ? Checksum.Of(File.ReadAllBytes(Path.Combine(Folder, name))) : 3)}")));
        Assert.True(Answer(AssetBundleDownloader.Instance!.GetAssetbundleVersion));
        Assert.True(Answer(AssetBundleDownloader.Instance.GetCRCFromServer));
    }
}
