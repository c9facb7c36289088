using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>Gives the reward for sharing, through the present box.</summary>
internal static class ShareReward
{
    /// <summary>Creates the present first, and then records it. If that fails nothing has changed, and the player can share again.</summary>
    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    /// <param name="once">An id: requests with the same one create only one present.</param>
    public static IEnumerator Pay(string reward, string once, Action remember)
    {
        bool? isGiven = null;
        yield return ServerWait.For(PresentBoxManager.Sc_CreatePresent(reward, enumPresentReason.SnsShare, once, isThere => isGiven = isThere));
        if (isGiven == false)
            AWS_APIManager.AWS_APIManagerInstance?.ShowErrorPopup("ConnectionErr", customAction: null);
        if (isGiven != true)
            yield break;
        remember();
        AudioExtentions.Play("ui/coinget");
        PopUp_Common window = ExtendedBehaviour.GC_PopupController.ShowPopupTemplate(Popup.S, GlobalText.Text_Info_Title,
            AssetBundleLoader.Load<Template>("campaign", "campaign/PopUp_Bonus_Get")!, "btn_close");
        window.TemplateObject!.Get<PopUp_Bonus_Get>()!.SetPopUpBody(reward);
    }
}
