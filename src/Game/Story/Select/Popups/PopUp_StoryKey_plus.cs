using Game.App;
using Game.Framework;
using Game.Shop;
using Game.Ui;

namespace Game.Story;

/// <summary>Says where to get more story keys, with buttons that lead there.</summary>
public sealed class PopUp_StoryKey_plus : ExtendedBehaviour
{
    private const float PressSeconds = 0.2f;

    // Set by the template
    public UIButton Key_shop = null!;
    public UIButton Key_trade = null!;
    public Text Text_body = null!;

    private string[] _tabs = ["3", "5"];

    /// <summary>The tabs of the shop and of the exchange, as "3,5".</summary>
    public string TabGroup { get => ""; set => _tabs = value.Split(','); }

    public void SetText_BodyField(string text) => Text_body.Value = text;

    /// <param name="which">"Shop", "Exchange", or empty for both.</param>
    public void SetupButtonListener(string which = "")
    {
        if (which is "" or "Shop")
            Key_shop.SetListener(() => OnClick_Key_shop(_tabs.ElementAtOrDefault(0) ?? "3"));
        if (which is "" or "Exchange")
            Key_trade.SetListener(() => OnClick_Key_trade(_tabs.ElementAtOrDefault(1) ?? "5"));
    }

    /// <summary>Greys a button out. A tap on it then says why.</summary>
    public void SetupButtonGray(string which)
    {
        (UIButton button, string notice) = which == "Shop" ? (Key_shop, "Cannot_Purchased") : (Key_trade, "Cannot_Exchanged");
        button.Get<Image>()!.Color = GlobalColor.Grey;
        button.SetListener(() =>
        {
            AppScene.instance?.ShowOverflowNotice(GlobalText.Get_Common(notice));
            PlaySound("cancel");
        });
    }

    /// <summary>Which buttons can be used. 1: both. 2: both, but the exchange only if the player has opened all stages. 3: the shop. 4: the exchange.</summary>
    public void ShowButtons(int mode)
    {
        if (mode is < 1 or > 4)
            return;
        SetupButtonListener();
        if (mode == 4)
            SetupButtonGray("Shop");
        if (mode == 3 || mode == 2 && StageDataManager.SODB_StoryStatus.SODataBase.Exists(IsClosed))
            SetupButtonGray("Exchange");
    }

    public void OnClick_Key_shop(string tab) => GoToShop(tab, closesPopup: true);

    public void OnClick_Key_trade(string tab) => GoToShop(tab, closesPopup: false);

    protected override void OnCreated() => SetupButtonListener();

    private static bool IsClosed(StoryStatus stage) =>
        (StageDataManager.Instance?.GetStoryNormalStage_Json(stage.StoryNo)?.Release ?? StageReleaseLevel.Locked) <= StageReleaseLevel.New;

    private void GoToShop(string tab, bool closesPopup)
    {
        PlaySound("start");
        Wait(PressSeconds, () =>
        {
            if (Enum.TryParse(tab, out Shop_TabGroup group))
                PurchaseManager.Set_ShowShopTab(group);
            SceneLoadManager.Instance?.LoadScene(SceneName.Shop);
            if (closesPopup)
                GC_PopupController.PopupClose();
            AppScene.HeaderMng?.ClosePopup_HomeMenu();
        });
    }
}
