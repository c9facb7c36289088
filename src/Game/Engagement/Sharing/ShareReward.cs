using System.Collections;
using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>What is given for having told others. It comes through the box of presents.</summary>
internal static class ShareReward
{
    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    /// <param name="once">Under one name there is only one present.</param>
    public static IEnumerator Give(string reward, string once, Action<bool> result)
    {
        string[] parts = reward.Split('=');
        return PresentBoxManager.Sc_CreatePresent(enumPresentType.AppItem, parts[0], int.Parse(parts[1], CultureInfo.InvariantCulture), enumPresentReason.SnsShare, result, once);
    }

    public static void Show(string reward)
    {
        AudioExtentions.Play("ui/coinget");
        PopUp_Common window = ExtendedBehaviour.GC_PopupController.ShowPopupTemplate(Popup.S, GlobalText.Text_Info_Title,
            AssetBundleLoader.Load<Template>("campaign", "campaign/PopUp_Bonus_Get")!, "btn_close");
        window.TemplateObject!.Get<PopUp_Bonus_Get>()!.SetPopUpBody(reward);
    }
}
