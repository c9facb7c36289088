using System.Collections;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Shop;

namespace Game.Home;

/// <summary>The marks of the small buttons. <see cref="HomeButtonAttention"/> handles the large ones.</summary>
public sealed partial class SM_Home
{
    public Node goTopLeftBtns = null!;                  // set by the scene file

    /// <summary>Updates the mark for presents.</summary>
    public void ShowPresentBtn() => Run(IEnumerator_ShowPresentBtn());

    public IEnumerator IEnumerator_ShowPresentBtn()
    {
        int count = 0;
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend && AWS_APIManager.GetUserID() != "")
            yield return backend.IEnumerator_GetPresentCnt((_, presents) => count = presents, receiveFlg: false);
        Mark("Sidebtn_present").Active = count > 0;
    }

    /// <summary>Updates the mark for rewards of missions, as soon as those have been checked.</summary>
    public IEnumerator ShowMissionAttention()
    {
        yield return Waits.Until(() => MissionManager.Instance is { _isListSet: true });
        Mark("MissionButton").Active = MissionManager.Instance!.ExistsAchievedList();
    }

    /// <summary>Updates the marks for anything new in the shop and the exchange.</summary>
    private void Check_ShopAttention()
    {
        if (AWS_APIManager.GetUserID() == "")
            return;
        Run(TrustedNow.Read(time =>
        {
            if (time is not { } now || PurchaseManager.Instance is not { } shop)
                return;
            Mark("Sidebtn_shop").Active = shop.Check_HomeAttentionPoint(Shop_Mode.Details_Purchase, now);
            Mark("Sidebtn_trade").Active = shop.Check_HomeAttentionPoint(Shop_Mode.Details_Exchange, now);
        }, forceGet: false));
    }

    private Node Mark(string button) => goTopLeftBtns.Part($"{button}/common_attention");
}
