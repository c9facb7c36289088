using System.Collections;
using System.Globalization;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Shop;

/// <summary>Runs a purchase, from the button on the ticket to the new item.</summary>
public sealed class ShopExchange : ExtendedBehaviour<SM_Shop>
{
    private const string Picker = "UseMultipleItems";

    private static PurchaseManager Shop => PurchaseManager.Instance!;

    public void Take(ShopData row)
    {
        if (row.Payment == enumPaymentType.Free)
            OnClick_btn_GetFree(row);
        else if (row.BuyLimit == 1)
            OnClick_btn_Exchange_Single(row);
        else
            OnClick_btn_Exchange(row);
    }

    public void OnClick_btn_GetFree(ShopData row) => Run(GetFree(row));

    /// <summary>For items that exist only once.</summary>
    public void OnClick_btn_Exchange_Single(ShopData row)
    {
        SceneManager.List.StopAuditionBGM(restoresMusic: true, resetsMarks: true);
        ShowPopup_ExchangeInfo(row, count: null);
    }

    /// <summary>Asks for the number first.</summary>
    public void OnClick_btn_Exchange(ShopData row)
    {
        string gained = PurchaseManager.BelongingsOf(row).First().Id;
        string spent = ShopItem_CellView.Get_ItemAppName(row.Payment.ToString())!;
        int limit = row.StoreID == PurchaseManager.EndlessTickets ? ShopData.Unlimited : StoreData_Json.Of(row)?.Stock ?? ShopData.Unlimited;
        UseMultipleItems picker = null!;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.M, Words("popup_exchange_title"), Template.Of(Picker), "btn_cancel", Words("btn_exchange"),
            button =>
            {
                if (button == PopupCallback.Button1 && picker.ValueCount > 0)
                    ShowPopup_ExchangeInfo(row, picker.ValueCount);
                else
                    GC_PopupController.PopupClose(isAll: true);
            });
        window.SetBtn_Sound(PopupBtnIndex.Btn1, "ok");
        picker = window.TemplateObject!.Get<UseMultipleItems>()!;
        picker._Popup = window;
        picker.Init_ItemExchange(gained, spent, PurchaseManager.CountOf(row, gained), row.Price, limit);
    }

    /// <summary>The last question before paying. "No" returns to the choice of the number.</summary>
    public void ShowPopup_ExchangeInfo(ShopData row, int? count) => Run(AskAndExchange(row, count));

    public void ShowDetail(ShopData row)
    {
        PlaySound("button");
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, Words("item_detail_title"),
            AssetBundleLoader.Load<Template>("shop", "shop/ui/ShopDetail")!, "btn_back");
        window.TemplateObject!.Get<ShopDetail>()!.SetupShopDetail(row);
    }

    private static string Marked(string amount) => $"<color=#C4442F>{amount}</color>";

    private static string Number(long amount) => amount.ToString("#,0", CultureInfo.InvariantCulture);

    private string Words(string key) => SceneManager.GetUIText(key);

    private IEnumerator GetFree(ShopData row)
    {
        bool isSkin = row.ItemGet.Contains("skin", StringComparison.Ordinal);
        string question = Words(isSkin ? "buy_ConfirmSkin_MainText" : "buy_Confirm_MainText")
            .Replace("%A", Marked(Number(row.DictionaryItemsGet.Values.First())), StringComparison.Ordinal);
        Answer<bool> takes = GC_PopupController.Ask(Words("buy_Title"), question, "btn_close", Words("main_FreeExchange"));
        yield return takes;
        if (takes && PurchaseManager.IsThere(row))
            yield return ShowPopup_AdsSkip(row, isSkin);
    }

    /// <summary>Gives the item right away, and tells the player.</summary>
    private IEnumerator ShowPopup_AdsSkip(ShopData row, bool isSkin)
    {
        PPManager.Together(() =>
        {
            if (StoreData_Json.Of(row) is { } stock)
            {
                stock.Attention = false;
                stock.Save(row, sync: row.StoreID != PurchaseManager.CoinFreeID);
            }
            if (isSkin)
                Shop.SaveItemData(row);
            else
            {
                CoinManager.CoinKeyUpdate_Free(row.DictionaryItemsGet.Values.First(), sync: true);
                Shop.Inventory_Reduction(row, 1);
            }
        });
        yield return TrustedNow.Read(now => Shop.Check_HomeAttentionPoint(Shop_Mode.Details_Purchase, now), forceGet: false);
        GC_PopupController.ShowPopupText(Popup.S, Words("buy_Title"), Words("buycompWatchads_Confirm_MainText"), "btn_close");
    }

    private IEnumerator AskAndExchange(ShopData row, int? count)
    {
        int units = count ?? 1;
        string currency = ShopItem_CellView.Get_ItemAppName(row.Payment.ToString())!;
        string payment = AppItemMnager.GetItemData(currency)!.ItemName;
        string cost = $"{Marked(Number((long)row.Price * units))} {MissionManager.GetUnit(currency)}";
        long things = (long)PurchaseManager.CountOf(row, PurchaseManager.BelongingsOf(row).First().Id) * units;
        string gained = count is null ? row.Title : $"{row.Title} {Number(things)} {MissionManager.GetUnit(row.StoreID)}";
        Answer<bool> agrees = GC_PopupController.Ask(Words("exchange_Title"), Deal("popup_exchange_text", payment, cost, gained), "btn_close",
            Words("main_Exchange"), Popup.AddS);
        yield return agrees;
        if (!agrees)
            yield break;
        GC_PopupController.CloseAllButKeepOverlay();
        if (Exchange(row, units))
            ShowPopup_ExchangeComplete(payment, cost, gained);
        else
            ShowText("exchange_Title", PurchaseManager.FindOverflow(row, units) is { } thing
                ? Words("OverPossession").Replace("%A", AppItemMnager.GetItemData(thing)?.ItemName, StringComparison.Ordinal)
                : Words("exchange_errorOverflow").Replace("%A", payment, StringComparison.Ordinal));
    }

    private void ShowPopup_ExchangeComplete(string payment, string cost, string gained) =>
        ShowText("exchangecomp_Title", Deal("exchangecomp_text", payment, cost, gained));

    private void ShowText(string title, string text) => GC_PopupController.ShowPopupText(Popup.S, Words(title), text, "btn_close", PopupCloseMode.AutoSingle);

    /// <summary>The text of a deal, with the price and what the player gets.</summary>
    private string Deal(string key, string payment, string cost, string gained) => Words(key)
        .Replace("%A", payment, StringComparison.Ordinal)
        .Replace("%B", cost, StringComparison.Ordinal)
        .Replace("%C", gained, StringComparison.Ordinal);

    private bool Exchange(ShopData row, int units)
    {
        if (!Shop.Exchange(row, units))
            return false;
        PlaySound("get");
        if (row.StoreID == PurchaseManager.FirstStoryKey)
            SceneManager.List.SetAttentionPoint((int)Shop_TabGroup.Trade_Item, isNew: false);
        return true;
    }
}
