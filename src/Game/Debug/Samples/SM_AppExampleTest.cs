using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Debug;

/// <summary>The samples once more, and what only makes sense on a trial ground. No way of the game leads here.</summary>
public sealed class SM_AppExampleTest : SM_AppSamle
{
    /// <summary>An advert or a ticket pays, and only then the reward comes.</summary>
    [FromContent]
    public IEnumerator MovieAdsCheck_Popup()
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, "視聴しますか?");
        yield return price;
        if (price.IsPaid)
            GetReward_Popup();
    }

    /// <summary>The pages that explain a feature: "assist_tutorial", "works_tutorial", "gacha_tutorial", "stage_tutorial".</summary>
    [FromContent]
    public void Btn_TutorialPopup_Click(string key) => TutorialManager.TutorialPopup(key);

    private static void GetReward_Popup() => GC_PopupController.Ask(GlobalText.Text_Info_Title, "視聴完了!", "btn_close", "");
}
