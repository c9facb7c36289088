using Game.App;
using Game.Framework;
using Game.Shop;
using Game.Ui;

namespace Game.Home;

/// <summary>One banner, and where it leads.</summary>
public sealed class HomeBanner_CellView : ExtendedBehaviour<SM_Home>
{
    public Image ThisImage = null!;                     // set by the template

    private HomeBannerData _banner = new();

    public void SetData(HomeBannerData banner)
    {
        _banner = banner;
        ThisImage.Sprite = AssetBundleLoader.Load<Sprite>("home_atlas", $"Home/home_atlas/AtlasBanner/{banner.BannerImage}");
        UIButton button = Get<UIButton>()!;
        button.SetListener(OnClickEvent);
    }

    public void OnClickEvent()
    {
        EventManager.Instance?.FirebaseLogEvent("select_content", ("item_id", _banner.BannerImage));
        switch (_banner.GoToScene)
        {
            case "Gacha":
                PPManager.SetInt(PPKey.GachaGroupIndex, 0, autoSave: true, autoSync: true);
                SceneManager.Leave(SceneName.Gacha);
                break;
            case "Mission":
                SceneManager.Leave(SceneName.Mission);
                break;
            case var tab when Enum.TryParse(tab, out Shop_TabGroup group):
                PurchaseManager.Set_ShowShopTab(group);
                SceneManager.Leave(SceneName.Shop);
                break;
        }
    }
}
