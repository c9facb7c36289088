using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Title;

/// <summary>Buttons for developers, used only by their own layout of the scene.</summary>
public sealed partial class SM_Title
{
    private Routine? _videoTest;

    [FromContent]
    public void Btn_AssetbundleClearCache_Click() => Run(ClearBundles());

    /// <summary>Plays the trailer, and downloads it first if necessary.</summary>
    [FromContent]
    public void Btn_Video_Click()
    {
        if (_videoTest is null or { IsOver: true })
            _videoTest = Run(TryVideo());
    }

    private static IEnumerator ClearBundles()
    {
        Answer<bool> clears = GC_PopupController.Ask("確認", "ダウンロードデータのキャッシュを削除します\nよろしいですか？(テスト版)", "いいえ", "はい");
        yield return clears;
        if (!clears)
            yield break;
        bool isCleared = false;
        yield return Waits.For(done => AssetBundleDownloader.Instance!.AllAssetClearCache(success =>
        {
            isCleared = success;
            done();
        }));
        yield return Waits.Seconds(0.5f);
        if (isCleared)
            AppScene.instance?.ShowOverflowNotice("キャッシュを削除しました");
    }

    private IEnumerator TryVideo()
    {
        ShowConnectingView(show: true, blurOnePlay: true);
        if (!GlobalAssetbundleSetting.LoadFromLocal())
        {
            bool isThere = false;
            yield return InitAssetBundle(() => isThere = true);
            if (!isThere)
                yield break;
            yield return Waits.For(done => buttonAssetBundle.AddLoadingAssetBundle(done, ["pv"]));
        }
        HideViews();
        yield return Waits.For(done => PlayVideo(enumPlayVideoName.PV, done));
        AudioManager.AudioManagerInstance?.PlayBGM(MusicName, MusicVolume);
    }
}
