using System.Globalization;
using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Home;
using Game.Story;
using Game.MiniGame;

namespace Game.Shop;

/// <summary>Prices that are paid, and things that are handed over.</summary>
public sealed partial class PurchaseManager
{
    private const string Owned = "1";

    /// <summary>What the player holds of a currency.</summary>
    public static int Held(enumPaymentType currency) => currency switch
    {
        enumPaymentType.Coin => CoinManager.GetCoinSumValue,
        enumPaymentType.StoryKey => StoryKeyManager.GetStoryKey.Stock,
        enumPaymentType.Medal => GachaMedalManager.GetGachaMedalValue,
        _ => 0,
    };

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
        long keys = row.DictionaryItemsGet.Where(gift => gift.Key.Contains("storykey", StringComparison.Ordinal)).Sum(gift => (long)gift.Value * units);
        return keys > 0 && keys + StoryKeyManager.GetStoryKey.Stock > StoryKeyManager.MAX_POSSESSION;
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
        AWS_APIManager? backend = AWS_APIManager.AWS_APIManagerInstance;
        switch (row.Payment)
        {
            case enumPaymentType.Coin:
                CoinManager.Pay(row.Price, sync: true);
                AppScene.HeaderMng?.RefreshHeader_Coin(0, 0f);
                if (backend is not null)
                    Run(backend.IEnumerator_CreateCoinUseHistory(row.Price, CoinUsage.Exchange, null));
                break;
            case enumPaymentType.StoryKey:
                int bought = Math.Min(StoryKeyManager.GetStoryKey.StockPurchase, row.Price);
                ChangeStoryKeys(bought - row.Price, -bought);
                break;
            case enumPaymentType.Medal:
                GachaMedalManager.GachaMedaUpdate(-row.Price, sync: true);
                break;
        }
        if (backend is not null)
            Run(backend.IEnumerator_CreateExchangeHistory(row.StoreID, null));
    }

    /// <summary>Hands over one unit and takes it from the stock.</summary>
    public void SaveItemData(ShopData row)
    {
        foreach ((string key, int count) in row.DictionaryItemsGet)
            Give(key, count);
        Inventory_Reduction(row, 1);
    }

    /// <summary>The first case that holds decides.</summary>
    private static void Give(string key, int count)
    {
        string number = count.ToString(CultureInfo.InvariantCulture);
        if (key is "Free_storykey" or "Paid_storykey")
        {
            if (StoryKeyManager.CheckMinOrMaxOverPossession(count, StoryKeyManager.CheckMode.NoTarget))
                ChangeStoryKeys(key == "Free_storykey" ? count : 0, key == "Paid_storykey" ? count : 0);
        }
        else if (Has(key, "skin"))
        {
            MiniGameEx.SaveSkinData(number, Owned);
        }
        else if (Has(key, "room"))
        {
            MiniGameEx.SaveRoomData(number, Owned);
        }
        else if (Has(key, "home_bg"))
        {
            GiveToHome(home =>
            {
                if (home.GetStatusOfBGM(count) == HomeStatus_BGM.Lock)
                    home.UpdateStatusOfHomeBGM(count, HomeStatus_BGM.Unlock);
                home.SetStatusOfHomeBGM();
            });
        }
        else if (Has(key, "home_background"))
        {
            GiveToHome(home =>
            {
                if (home.GetStatusOfBackground(count) == HomeStatus_Background.Lock)
                    home.UpdateStatusOfHomeBackground(count, HomeStatus_Background.Unlock);
                home.SetStatusOfHomeBackground();
            });
        }
        else
        {
            GiveItem(key, count);
        }
    }

    /// <summary>The home may never have been opened: its states are made then.</summary>
    private static void GiveToHome(Action<HomeSettingManager> change)
    {
        if (HomeSettingManager.Instance is not { } home)
            return;
        home.Init_Start();
        change(home);
    }

    private static void GiveItem(string key, int count)
    {
        bool isGiven = key.StartsWith("Free_", StringComparison.Ordinal);
        string name = isGiven || key.StartsWith("Paid_", StringComparison.Ordinal) ? key[5..] : key;
        string id = Has(name, "skipticket") ? AppItemKey.appitem_adskip : $"appitem_{name}";
        switch (id)
        {
            case AppItemKey.appitem_coin:
                CoinManager.CoinKeyUpdate_Free(count, sync: true);
                break;
            case AppItemKey.appitem_piece:
                GachaMedalManager.GachaMedaUpdate(count, sync: true);
                break;
            default:
                AppItemMnager.AddItemValue(id, count, sync: true, isGiven ? enumItemPurchaseType.Free : enumItemPurchaseType.Purchase);
                break;
        }
    }

    private static bool Has(string key, string word) => key.Contains(word, StringComparison.Ordinal);

    /// <summary>The free stock goes first, also when it does not change: its update decides whether the server hears of both.</summary>
    private static void ChangeStoryKeys(int free, int bought)
    {
        StoryKeyManager.StoryKeyUpdate_Free(free, sync: true);
        StoryKeyManager.StoryKeyUpdate_Purchase(bought, report: true);
        AppScene.HeaderMng?.RefreshHeader_StoryKey();
    }
}
