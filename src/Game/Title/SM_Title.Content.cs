using System.Collections;
using Game.App;
using Game.Framework;
using Game.Home;

namespace Game.Title;

/// <summary>Loads what is needed before the player leaves the title.</summary>
public sealed partial class SM_Title
{
    private const char ChosenMusic = '2';

    /// <summary>Called by the start button: downloads what is missing, and then continues. The music of the lobby is loaded meanwhile.</summary>
    private IEnumerator LoadContent(Action pass)
    {
        if (!GlobalAssetbundleSetting.LoadFromLocal())
        {
            bool isThere = false;
            yield return InitAssetBundle(() => isThere = true);
            if (!isThere)
                yield break;
            TextLoader.Caches("home", "Zuv_Home_BGM", LoadHomeMusic);
        }
        HideViews();
        pass();
        buttonAssetBundle.isDone(isConnectionView: true);
    }

    private IEnumerator InitAssetBundle(Action pass)
    {
        AssetBundleDownloader bundles = AssetBundleDownloader.Instance!;
        bool isRead = false;
        yield return Waits.For(done => bundles.GetAssetbundleVersion(success =>
        {
            isRead = success;
            done();
        }));
        if (!isRead)
            yield return ShowUnknownVersion();
        yield return Waits.For(done => bundles.GetCRCFromServer(success =>
        {
            isRead = success;
            done();
        }));
        string? problem = null;
        if (isRead)
            yield return BundleDownload.Run(["se"], null, error => problem = error);
        if (isRead && problem is null)
            pass();
        else
            ShowError();
    }

    /// <summary>Tells the player that the version is unknown. The game may still be complete, so he can continue.</summary>
    private static IEnumerator ShowUnknownVersion()
    {
        HideViews();
        yield return GC_PopupController.Choose("ERROR",
            GlobalText.Get_Common("Err_Version", "データの取得に失敗しました。\n 端末時間などが正しいのか確認してください。"), ["btn_close"]);
    }

    private void LoadHomeMusic()
    {
        int chosen = PPManager.GetString(PPKey.string_Home_BGM).IndexOf(ChosenMusic);
        if (chosen < 0 || TextLoader.Load<BGMData>("home", "Zuv_Home_BGM").Find(music => music.Index == chosen) is not { SysName: not "" } music)
            return;
        HideViews();
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            PPManager.SetInt(PPKey.int_DataLinkage_Finish, 0);
            HideViews();
        }, [$"bgm_{music.SysName}"], isConnectionView: false, showNowloading: false);
    }
}
