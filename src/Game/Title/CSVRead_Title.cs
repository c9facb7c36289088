using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Title;

public sealed class CSVRead_Title : CSVReadBase<SM_Title>
{
    private const string CampaignSheet = "AppCampaignBonus";

    /// <summary>First the title comes on screen.</summary>
    private const float BeforeCampaignsSeconds = 1f;

    protected override (string Tag, string Sheet)[] CachesCSVData() => [("appmenu", "AppMenu_UIText"), ("appmenu", "AppMenu_URL")];

    protected override void OnStart()
    {
        Run(_CampaignBonus_CSV_Load());
        base.OnStart();
    }

    /// <summary>The campaigns as they are published now; without a connection those that came with the game.</summary>
    private IEnumerator _CampaignBonus_CSV_Load()
    {
        yield return Waits.Seconds(BeforeCampaignsSeconds);
        string? published = null;
        yield return Get<WebCSVReader>()!.GetCSVFileToTextAsset(CampaignSheet, (isRead, text) => published = isRead ? text : null);
        if (published is null)
            yield return Waits.For(done => TextLoader.Caches("campaign", CampaignSheet, done));
        LoginBonusManager._CampaginList = published is null
            ? TextLoader.Load<CampaignData>("campaign", CampaignSheet)
            : TextLoader.ParseFromTextAsset<CampaignData>(published, skipHeader: false);
    }
}
