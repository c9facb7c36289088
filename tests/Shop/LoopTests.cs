using Game.MiniGame;
using Game.Shop;

namespace Tests;

/// <summary>What can be bought in any number must not bring back its price. Otherwise a player could go on for ever, and gain ranks for nothing.</summary>
public sealed class LoopTests : InterfaceTest
{
    private const int Tries = 20_000;

    /// <summary>How fast 小滿 can sweep during a fever.</summary>
    private const double PiecesASecond = 2.5;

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

    private static int PriceOf(string storeId) => PurchaseManager.Instance!.GetItemWithID(storeId)!.Price;
}
