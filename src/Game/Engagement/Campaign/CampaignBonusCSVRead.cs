using Game.App;
using Game.Framework;

namespace Game.Engagement;

public sealed class CampaignBonusCSVRead : CSVReadBase<SM_LoginBonus>
{
    protected override (string Tag, string Sheet)[] CachesCSVData() => [("campaign", "AppCampaignBonus_UI")];

    protected override void CSVReadEndAction()
    {
        LoginBonusManager.DicText_MainUI = TextLoader.LoadToDictionary("campaign", "AppCampaignBonus_UI");
        base.CSVReadEndAction();
    }
}
