using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Game.Shop;

/// <summary>Prices that are paid, and things that are handed over.</summary>
public sealed partial class PurchaseManager
{
    /// <summary>Of these the text tells which one it gives, not how many.</summary>
    private static readonly string[] Numbered = ["skin", "room", "home_bg", "home_background"];

    /// <summary>What the player holds of a currency.</summary>
    public static int Held(enumPaymentType currency) => Belongings.Held(IdOf(currency));

    /// <summary>Whether the player can pay for so many units. Ask before the first is paid for.</summary>
    public static bool IsCovered(ShopData row, int units = 1) => row.Payment switch
    {
        enumPaymentType.Free => true,
        enumPaymentType.None => false,
        _ => (long)row.Price * units <= Held(row.Payment),
    };

    /// <summary>Whether so many units give more story keys than anybody can hold.</summary>
    public static bool HasTooManyKeys(ShopData row, int units = 1)
    {
        long keys = BelongingsOf(row).Where(gift => gift.Id == AppItemKey.appitem_storykey).Sum(gift => (long)gift.Count * units);
        return !Belongings.HasRoomFor(AppItemKey.appitem_storykey, keys);
    }

    /// <summary>Whether there are so many of it.</summary>
    public static bool IsThere(ShopData row, int units = 1) =>
        row.BuyLimit == ShopData.Unlimited || StoreData_Json.Of(row) is not { } stock || stock.Stock >= units;

    /// <summary>All units or none: the whole price must be there, and all that it buys must find its place.</summary>
    public bool Exchange(ShopData row, int units)
    {
        if (!IsCovered(row, units) || HasTooManyKeys(row, units) || !IsThere(row, units))
            return false;
        PPManager.Together(() =>
        {
            for (int i = 0; i < units; i++)
            {
                ExchangeSubtraction(row);
                SaveItemData(row);
            }
            MissionManager.AddMissionCount(enumMissionPlace.ExchangeItem_Store, 1, sync: true);
        });
        EventManager.Instance?.FirebaseLogEvent("spend_virtual_currency", ("item_name", row.StoreID), ("value", units), ("virtual_currency_name", row.Price * (long)units));
        return true;
    }

    /// <summary>Takes the price of one unit. Nothing happens when it is not covered.</summary>
    public void ExchangeSubtraction(ShopData row)
    {
        if (!IsCovered(row))
            return;
        Belongings.Take(IdOf(row.Payment), row.Price, sync: true);
        AppScene.HeaderMng?.RefreshHeader_Stores();
        if (AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            return;
        if (row.Payment == enumPaymentType.Coin)
            Run(backend.IEnumerator_CreateCoinUseHistory(row.Price, CoinUsage.Exchange, null));
        Run(backend.IEnumerator_CreateExchangeHistory(row.StoreID, null));
    }

    /// <summary>Hands over one unit and takes it from the stock.</summary>
    public void SaveItemData(ShopData row)
    {
        foreach ((string id, int count, bool isBought) in BelongingsOf(row))
            Belongings.Give(id, count, sync: true, isBought);
        AppScene.HeaderMng?.RefreshHeader_Stores();
        Inventory_Reduction(row, 1);
    }

    /// <summary>What one unit gives, by the names of the player's things.</summary>
    internal static IEnumerable<(string Id, int Count, bool IsBought)> BelongingsOf(ShopData row)
    {
        foreach ((string key, int count) in row.DictionaryItemsGet)
        {
            bool isGiven = key.StartsWith("Free_", StringComparison.Ordinal);
            string name = isGiven || key.StartsWith("Paid_", StringComparison.Ordinal) ? key[5..] : key;
            if (Array.IndexOf(Numbered, name) >= 0)
                yield return ($"{name}_{count}", 1, !isGiven);
            else
                yield return (name == "skipticket" ? AppItemKey.appitem_adskip : $"appitem_{name}", count, !isGiven);
        }
    }

    private static string IdOf(enumPaymentType currency) => currency switch
    {
        enumPaymentType.Coin => AppItemKey.appitem_coin,
        enumPaymentType.StoryKey => AppItemKey.appitem_storykey,
        enumPaymentType.Medal => AppItemKey.appitem_piece,
        _ => "",
    };
}
