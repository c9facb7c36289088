using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;

namespace Game.Shop;

/// <summary>Pays prices and gives what they buy.</summary>
public sealed partial class PurchaseManager
{
    /// <summary>For these the number in the text is an id, not a count.</summary>
    private static readonly string[] Numbered = ["skin", "room", "home_bg", "home_background"];

    /// <summary>Returns how much of a currency the player has.</summary>
    public static int Held(enumPaymentType currency) => Belongings.Held(IdOf(currency));

    /// <summary>Whether the player can pay for this many units. Check this before paying for the first one.</summary>
    public static bool IsCovered(ShopData row, int units = 1) => row.Payment switch
    {
        enumPaymentType.Free => true,
        enumPaymentType.None => false,
        _ => (long)row.Price * units <= Held(row.Payment),
    };

    /// <summary>Returns the id of something of which these units would exceed the maximum; null if there is none.</summary>
    public static string? FindOverflow(ShopData row, int units = 1) =>
        BelongingsOf(row).Select(gift => gift.Id).FirstOrDefault(id => !Belongings.HasRoomFor(id, (long)CountOf(row, id) * units));

    /// <summary>How many of this one unit gives, including a few free ones that come with some offers.</summary>
    public static int CountOf(ShopData row, string id) => BelongingsOf(row).Where(gift => gift.Id == id).Sum(gift => gift.Count);

    /// <summary>Whether the stock is large enough.</summary>
    public static bool IsThere(ShopData row, int units = 1) =>
        row.BuyLimit == ShopData.Unlimited || StoreData_Json.Of(row) is not { } stock || stock.Stock >= units;

    /// <summary>Exchanges all units or none: the player must be able to pay for all of them and to hold what they give.</summary>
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

    /// <summary>Takes the price, and reports it once to the back end. Does nothing if the player cannot pay.</summary>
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

    /// <summary>Gives the units to the player and reduces the stock.</summary>
    public void SaveItemData(ShopData row, int units = 1)
    {
        foreach ((string id, int count, bool isBought) in BelongingsOf(row))
            Belongings.Give(id, count * units, sync: true, isBought);
        AppScene.HeaderMng?.RefreshHeader_Stores();
        Inventory_Reduction(row, units);
    }

    /// <summary>What one unit gives, by the ids of the player's belongings.</summary>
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
