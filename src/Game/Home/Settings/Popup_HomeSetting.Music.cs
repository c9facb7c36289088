using System.Collections;
using Game.App;
using Game.Framework;
using Game.Shop;
using Game.Ui;

namespace Game.Home;

/// <summary>The page for choosing the music: a tap plays a preview, the red button selects it.</summary>
public sealed partial class Popup_HomeSetting
{
    /// <summary>Songs, whose discs show the singer.</summary>
    private static readonly string[] Sung = ["theme_new_full", "theme_new_full_inst", "nimbrelpapillon"];

    private static List<BGMData> Tracks => Settings.GetList_BGMData();

    private void ShowMusic() => BGMScrollController.Show(Tracks.Count, (cell, index) =>
    {
        var view = cell.Get<BGMCellView>()!;
        view.SetData(Tracks[index], _texts[Sung.Contains(Tracks[index].SysName) ? "home_BGM_Textvocal" : "home_BGM_TextBase"]);
        view.OnClick = BGMCellViewSelected;
    });

    private void BGMCellViewSelected(BGMCellView cell)
    {
        BGMData track = cell.thisBGMData;
        HomeStatus_BGM status = Settings.GetStatusOfBGM(track.Index);
        if (status == HomeStatus_BGM.Lock)
        {
            Run(ShowPopup_HomeBGM_GotoShop());
            return;
        }
        if (status == HomeStatus_BGM.Unlock)
        {
            Settings.SetHomeBGMIndex(track.Index);
            SetEnter(true);
            if (Settings.HomeBGM_DemoPlayIndex == track.Index)
                DemoStopBGM();
            else
                DemoPlayBGM(track);
        }
        Refresh<BGMCellView>(BGMScrollController);
    }

    private void DemoPlayBGM(BGMData track)
    {
        Settings.SetHomeBGM_DemoPlayIndex(track.Index);
        Play(track);
    }

    /// <summary>Ends the preview and continues the lobby's music.</summary>
    private void DemoStopBGM()
    {
        Settings.InitHomeBGM_DemoPlayIndex();
        if (Tracks.Find(track => Settings.GetStatusOfBGM(track.Index) == HomeStatus_BGM.Set) is { } own)
            Play(own);
    }

    /// <summary>Plays a track as soon as it is loaded. If the player has tapped another one meanwhile, only that one is played.</summary>
    private void Play(BGMData track)
    {
        ButtonAssetBundle loading = Node.GetOrAdd<ButtonAssetBundle>();
        loading.AddLoadingAssetBundle(() => AudioExtentions.Play($"bgm/{track.SysName}"), [$"bgm_{track.SysName}"], showNowloading: false);
    }

    private void btnEnterMethod_BGM()
    {
        int chosen = Settings.HomeBGMIndex;
        if (Tracks.Find(track => track.Index == chosen) is not { } track)
            return;
        int before = Array.IndexOf(Settings.GetBGMStatusArray(), HomeStatus_BGM.Set);
        if (before >= 0)
            Settings.UpdateStatusOfHomeBGM(before, HomeStatus_BGM.Unlock);
        Settings.UpdateStatusOfHomeBGM(chosen, HomeStatus_BGM.Set);
        Settings.SetStatusOfHomeBGM();
        if (Settings.HomeBGM_DemoPlayIndex != chosen)
            Play(track);
        Settings.InitHomeBGMIndex();
        Settings.InitHomeBGM_DemoPlayIndex();
        Refresh<BGMCellView>(BGMScrollController);
        SetEnter(false);
        Confirm("home_BGM_info", track.GameName);
        Report();
    }

    /// <summary>Offers to open the exchange, where locked discs are sold.</summary>
    private IEnumerator ShowPopup_HomeBGM_GotoShop()
    {
        Answer<bool> goes = GC_PopupController.Ask(GlobalText.Text_Info_Title, _texts["home_BGM_gotoShop"], "btn_close", _buttonTexts["btn_Shop_exchange"],
            Popup.AddS);
        yield return goes;
        if (!goes)
            yield break;
        btnbackMethod(close: false);
        PurchaseManager.Set_ShowShopTab(Shop_TabGroup.Trade_BGM);
        SceneLoadManager.Instance?.LoadScene(SceneName.Shop);
    }
}
