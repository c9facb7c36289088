using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Title;

/// <summary>Buttons for developers. The scene file binds them only in a layout of theirs.</summary>
public sealed partial class SM_Title
{
    private bool isEnergySavingMode;
    private Routine? Cache_VideoTest;

    /// <summary>Half as many frames, or all of them again.</summary>
    [FromContent]
    public void Btn_EnergySavingMode_Click(Node button)
    {
        isEnergySavingMode = !isEnergySavingMode;
        int rate = isEnergySavingMode ? 30 : 60;
        Device.Current.FrameRate = rate;
        AppScene.instance?.ShowOverflowNotice($"省エネモード{(isEnergySavingMode ? "に変更" : "を解除")} [Target FPS {rate}]");
        button.Part<Text>("Text").Value = $"省エネモード [{(isEnergySavingMode ? "ON" : "OFF")}]\nFPS:{rate}";
    }

    [FromContent]
    public void Btn_AssetbundleClearCache_Click() => Run(ClearBundles());

    /// <summary>Plays the trailer, and brings it before.</summary>
    [FromContent]
    public void Btn_Video_Click()
    {
        if (Cache_VideoTest is null or { IsOver: true })
            Cache_VideoTest = Run(TryVideo());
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
