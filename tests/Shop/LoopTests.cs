using Game.Framework;
using Game.MiniGame;
using Game.Shop;

namespace Tests;

/// <summary>What can be bought in any number must not bring back its price. Otherwise a player could go on for ever, and gain ranks for nothing.</summary>
public sealed class LoopTests : InterfaceTest
{
    private const int Tries = 20_000;

    /// <summary>How fast 小滿 can sweep during a fever.</summary>
    private const double PiecesASecond = 2.5;

    /// <summary>By how much an advert multiplies the coins for the working time, on average.</summary>
    private const double AdvertFactor = 1.64;

    /// <summary>A fever begins by sweeping the whole floor, which the last one has left full.</summary>
    [Theory]
    [InlineData("item_fever_normal", enumCleaningMode.Fiver_Silver, MiniGameEx.ITEM_FEVER_NORMA_TIME)]
    [InlineData("item_fever_ex", enumCleaningMode.Fiver_Gold, MiniGameEx.ITEM_FEVER_EX_TIME)]
    public void AFeverCostsMoreThanItSweepsUp(string oil, enumCleaningMode mode, int seconds)
    {
        string[] kinds = ["trash", "trash_r", "trash_sr"];
        var cabin = Canvas.Add<TapJobGame_MainManager>(cabin => cabin.Enabled = false);
        TapJobGame_MainManager.SelectCleaningMode = mode;
        double coins = Enumerable.Range(0, Tries).Average(_ => cabin.GetDropCoinAndGetExp(kinds[cabin.GetTrashRarity()]).Coins);
        Assert.InRange((MiniGameEx.MAX_TRASH_COUNT + PiecesASecond * seconds) * coins, 0, PriceOf(oil));
    }

    /// <summary>
    /// Tea and sweets end a job at once. They would pay best at a place of the first level, where a job is short, when everything has been found there. The player
    /// also taps the thing that pays, and finds tea and sweets, which he does not have to buy for the next job.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(50)]
    [InlineData(100)]
    public void SweetsCostMoreThanTheJobsThatTheyEnd(int rank)
    {
        var spot = new json_TimeJob_SpotData { Collection = "111111111", Archive = "11" };
        TimeJobGame_DropData row = TimeJobGame_MainManager.DropDataList[0];
        int seconds = TimeJobGame_MainManager.GetConvertedSecondsJobTime(row.JobTime, spot);
        double luck = UserInfoManager.UserInfoTable[rank].ItemDropUp;
        var pieces = new CollectionSpotData { Rarity_1 = ["1a", "1b", "1c", "1d"], Rarity_2 = ["2a", "2b", "2c"], Rarity_3 = ["3a", "3b"] };
        TimeJobGame_CollectionData[] finds =
            [.. pieces.Rarity_1.Concat(pieces.Rarity_2).Concat(pieces.Rarity_3).Select(id => new TimeJobGame_CollectionData { ID = id, Rarity = id[..1] })];
        Dictionary<string, int> items = TextLoader.ParseFromTextAssetToDictionary(Assets.Text("TC/CSV/minigame/TimeJobGame_DropTable01"))
            .ToDictionary(item => item.Key, item => int.Parse(item.Value));
        double coins = Enumerable.Range(0, Tries).Average(_ =>
        {
            Json_TimeJob_Reward reward = new JobDraw(row, spot, "dining", seconds, luck, pieces, items, World.Chance).CreateDropData();
            var job = new Json_TimeJob_Playing { SpotLv = 1, ManualAssistCoin = MiniGameEx.TIMEGAME_MANUAL_ASSIST_COIN };
            var wages = new JobWages(job, reward, spot, TimeJobGame_MainManager.DropDataList, finds, []);
            wages.WorkOut();
            return wages.TimeCoin * AdvertFactor + wages.BonusCoin
                + wages.AppItemDropData.Sum(found => found.Key.Contains("gingerale") ? found.Value * PriceOf(found.Key.Replace("appitem", "item")) : 0);
        });
        Assert.InRange(coins, 0, PriceOf("item_gingerale_drink"));
        Assert.InRange(coins, 0, PriceOf("item_gingerale_candy") * (seconds / 60));     // he waits for the last seconds
    }

    private static int PriceOf(string storeId) => PurchaseManager.Instance!.GetItemWithID(storeId)!.Price;
}
