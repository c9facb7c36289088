using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Debug;

/// <summary>The samples again, together with experiments. The game itself never opens this scene.</summary>
public sealed class SM_AppExampleTest : SM_AppSamle
{
    /// <summary>Gives a reward after the player has paid with an advert or a ticket.</summary>
    [FromContent]
    public IEnumerator MovieAdsCheck_Popup()
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, "視聴しますか?");
        yield return price;
        if (price.IsPaid)
            GetReward_Popup();
    }

    /// <summary>Opens the pages that explain a feature: "assist_tutorial", "works_tutorial", "gacha_tutorial", "stage_tutorial".</summary>
    [FromContent]
    public void Btn_TutorialPopup_Click(string key) => TutorialManager.TutorialPopup(key);

    private static void GetReward_Popup() => GC_PopupController.Ask(GlobalText.Text_Info_Title, "視聴完了!", "btn_close", "");
}
