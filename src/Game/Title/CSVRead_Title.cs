using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Title;

public sealed class CSVRead_Title : CSVReadBase<SM_Title>
{
    private const string CampaignSheet = "AppCampaignBonus";

    /// <summary>Delay before loading the campaigns, so that the title appears first.</summary>
    private const float BeforeCampaignsSeconds = 1f;

    protected override (string Tag, string Sheet)[] CachesCSVData() => [("appmenu", "AppMenu_UIText"), ("appmenu", "AppMenu_URL")];

    protected override void OnStart()
    {
        Run(_CampaignBonus_CSV_Load());
        base.OnStart();
    }

    /// <summary>Loads the built-in campaigns first, and then the published ones.</summary>
    private IEnumerator _CampaignBonus_CSV_Load()
    {
        yield return Waits.Seconds(BeforeCampaignsSeconds);
        if (!LoginBonusManager.IsListRead)
        {
            yield return Waits.For(done => TextLoader.Caches("campaign", CampaignSheet, done));
            LoginBonusManager._CampaginList = TextLoader.Load<CampaignData>("campaign", CampaignSheet);
        }
        yield return Get<WebCSVReader>()!.GetCSVFileToTextAsset(CampaignSheet, (isRead, text) =>
        {
            if (isRead)
                LoginBonusManager._CampaginList = TextLoader.ParseFromTextAsset<CampaignData>(text, skipHeader: false);
        });
        LoginBonusManager.IsListRead = true;
    }
}
