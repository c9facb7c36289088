using System.Globalization;
using Game.Framework;
using Game.Ui;

namespace Tests;

/// <summary>Bundles from a real host, brought before something happens that needs them.</summary>
public sealed class BundleTests : GameOnServers
{
    private int _calls;

    public BundleTests()
    {
        AssetBundleDownloader.Instance!.SelectABLoadType = AssetbundleLocation.S3_Release;
        File.Copy(Path.Combine(Assets.Folder, "bundles", "chara"), Path.Combine(Folder, "one"));
        File.Copy(Path.Combine(Assets.Folder, "bundles", "chara"), Path.Combine(Folder, "two"));
        ReadTable(("one", 1), ("two", 2), ("missing", 3));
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
        Assert.Equal(2, _calls);                        // open already: within the call
    }

    [Fact]
    public void ABundleThatDoesNotComeIsToldAndTheButtonCanBePressedAgain()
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

    /// <summary>Together they have more bytes than an int can count.</summary>
    [Fact]
    public void AVeryLargeDownloadIsMeasured()
    {
        foreach (string name in (string[])["large", "larger"])
        {
            using FileStream file = File.Create(Path.Combine(Folder, name));
            file.SetLength(3L << 30);                   // takes no room on the disk
        }
        double size = 0;
        AssetBundleDownloader.Instance!.GetSizeMustDownload(["large", "larger"], megabytes => size = megabytes);
        Until(() => size > 0);
        Assert.Equal(6144, size);
    }

    private static ButtonAssetBundle Add() => new Node("Button").AddToScene().Add<ButtonAssetBundle>();

    private void ReadTable(params (string Name, int Crc)[] bundles)
    {
        File.WriteAllLines(Path.Combine(Folder, "all.csv"), bundles.Select(bundle => string.Create(CultureInfo.InvariantCulture, $"{bundle.Name},{bundle.Crc}")));
        Assert.True(Answer(AssetBundleDownloader.Instance!.GetAssetbundleVersion));
        Assert.True(Answer(AssetBundleDownloader.Instance.GetCRCFromServer));
    }
}
