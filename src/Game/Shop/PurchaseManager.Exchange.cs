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

    /// <summary>Of what so many units would give more than anybody can hold; null when all of it finds its place.</summary>
    public static string? FindOverflow(ShopData row, int units = 1) =>
        BelongingsOf(row).Select(gift => gift.Id).FirstOrDefault(id => !Belongings.HasRoomFor(id, (long)CountOf(row, id) * units));

    /// <summary>How many of this one unit gives: of some the player gets a few for nothing beside those that he pays for.</summary>
    public static int CountOf(ShopData row, string id) => BelongingsOf(row).Where(gift => gift.Id == id).Sum(gift => gift.Count);

    /// <summary>Whether there are so many of it.</summary>
    public static bool IsThere(ShopData row, int units = 1) =>
        row.BuyLimit == ShopData.Unlimited || StoreData_Json.Of(row) is not { } stock || stock.Stock >= units;

    /// <summary>All units or none: the whole price must be there, and all that it buys must find its place.</summary>
    public bool Exchange(ShopData row, int units)
    {
        if (!IsCovered(row, units) || FindOverflow(row, units) is not null || !IsThere(row, units))
            return false;
        PPManager.Together(() =>
        {
            ExchangeSubtraction(row, units);
            SaveItemData(row, units);
            MissionManager.AddMissionCount(enumMissionPlace.ExchangeItem_Store, 1, sync: true);
        });
        EventManager.Instance?.FirebaseLogEvent("spend_virtual_currency", ("item_name", row.StoreID), ("value", units), ("virtual_currency_name", row.Price * (long)units));
        return true;
    }

    /// <summary>Takes the price, and leaves one note of it ashore. Nothing happens when it is not covered.</summary>
    public void ExchangeSubtraction(ShopData row, int units = 1)
    {
        if (!IsCovered(row, units))
            return;
        int price = row.Price * units;
        Belongings.Take(IdOf(row.Payment), price, sync: true);
        AppScene.HeaderMng?.RefreshHeader_Stores();
        if (AWS_APIManager.AWS_APIManagerInstance is not { } backend)
            return;
        if (row.Payment == enumPaymentType.Coin)
            Background.Run(backend.IEnumerator_CreateCoinUseHistory(price, CoinUsage.Exchange, null));
        Background.Run(backend.IEnumerator_CreateExchangeHistory(row.StoreID, null));
    }

    /// <summary>Hands over so many units and takes them from the stock.</summary>
    public void SaveItemData(ShopData row, int units = 1)
    {
        foreach ((string id, int count, bool isBought) in BelongingsOf(row))
            Belongings.Give(id, count * units, sync: true, isBought);
        AppScene.HeaderMng?.RefreshHeader_Stores();
        Inventory_Reduction(row, units);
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
