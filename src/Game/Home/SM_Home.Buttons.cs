using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Shop;
using Game.Ui;

namespace Game.Home;

/// <summary>The buttons of the lobby. Each of them first ends the current dialogue.</summary>
public sealed partial class SM_Home
{
    private const float MusicFadeSeconds = 0.5f;

    // Set by the scene file
    public ShareBtnController home_subbtn_share = null!;
    public Home_ShareController Sharing = null!;

    [FromContent]
    public void btn_StageSelect_click()
    {
        AudioManager.AudioManagerInstance?.StopBGM(MusicFadeSeconds);
        Leave(SceneName.StorySelect);
    }

    [FromContent]
    public void btn_Work_click()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TapJob;
        Leave(SceneName.MiniGame);
    }

    [FromContent]
    public void btn_Assist_click()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TimeJob;
        Leave(SceneName.MiniGame);
    }

    [FromContent]
    public void btn_Gacha_click() => Leave(SceneName.Gacha);

    [FromContent]
    public void btn_Mission_click() => Leave(SceneName.Mission);

    /// <summary>Opens the shop on its first tab.</summary>
    [FromContent]
    public void btn_Shop_click() => Leave(SceneName.Shop);

    [FromContent]
    public void btn_Trade_click()
    {
        PurchaseManager.Set_ShowShopTab(Shop_TabGroup.Trade_Item);
        Leave(SceneName.Shop);
    }

    [FromContent]
    public void btn_presentBox_click()
    {
        SkipAm();
        PresentBoxManager box = Get<PresentBoxManager>()!;
        box.Closed = ShowPresentBtn;
        box.ShowPresentBox();
    }

    /// <summary>Changes are visible behind the popup, or after it has closed.</summary>
    [FromContent]
    public void btn_HomeSetting_click()
    {
        SkipAm();
        Popup_HomeSetting window = Popup_HomeSetting.Open();
        window.OnBackgorundChanged = room => Node.Add<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            LoadBackground(room.SysName, SceneObject.CanvasBg!, room.TemplateName);
            if (window.Exists())
                window.ShowPopup_HomeBackground_info(room.GameName);
        }, [room.SysName, "bg_spine"]);
        window.Closed = () =>
        {
            CharacterSetting(isCommentStart: false, isReload: true);
            BGMSetting();
            Run(ShowMissionAttention());
        };
    }

    [FromContent]
    public void btn_Share_click()
    {
        SkipAm();
        home_subbtn_share.Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(Sharing.btn_Share_Click, ["sns_share", "campaign"]);
    }

    public void Btn_StoryKey_Click()
    {
        SkipAm();
        AppScene.HeaderMng?.Btn_StoryKey_Click();
    }

    public void btn_menu_click_Home()
    {
        SkipAm();
        AppScene.HeaderMng?.btn_menu_click(soundPlay: true);
    }

    /// <summary>Opens a scene, if it exists.</summary>
    internal void Leave(SceneName scene)
    {
        SkipAm();
        if (Scenes.Exists(scene.ToString()))
            SceneLoadManager.Instance?.LoadScene(scene);
        else
            ShowComingSoon();
    }

    /// <summary>Tells the player that this scene does not exist yet.</summary>
    private void ShowComingSoon()
    {
        SkipAm();
        AppScene.instance?.ShowOverflowNotice(GlobalText.Get_Common("Way_ToCome"));
    }
}
