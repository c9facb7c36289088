using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Gacha;
using Game.Story;

namespace Tests.Gacha;

/// <summary>A draw is either complete or has not happened, whatever the servers answer and whenever the game ends.</summary>
public sealed class GachaRunTests : GameOnServers
{
    private static readonly string[] NewestBox = ["card_70", "card_71", "card_72", "card_73", "card_74"];

    private static readonly string[] Kept =
    [
        PPKey.json_User_Coin, "json_appitem_gachaticket", PPKey.int_User_GachaMedal, PPKey.int_Gacha_GaugeValue, PPKey.string_Gallery_SPStill,
        PPKey.int_Mission_Gacha,
        .. NewestBox.Select(PPKey.json_Gacha_Card),
    ];

    public GachaRunTests()
    {
        NewPlayer();
        OpeningChapter.Skip();
        PPManager.SetString(PPKey.string_AppTutorial_Complete, "1111");
        PPManager.SetString(PPKey.json_User_Coin, """{"StockFree":400,"StockPurchase":1100}""");
        PPManager.SetString("json_appitem_gachaticket", """{"StockFree":11,"_StockPurchase":0,"StockPurchaseAndroid":0,"StockPurchaseiOS":0}""");
        PPManager.SetInt(PPKey.int_Gacha_GaugeValue, 130);
        PPManager.SetInt(PPKey.int_User_GachaMedal, 999_999_998);               // there is no room for the medals of a duplicate
        Own("card_71", 30);
        Own("card_72", 30);
        Enter(0);
        Calls();
    }

    private static SM_Gacha Scene => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_Gacha>()!;

    private static PopUp_Common? Window => ExtendedBehaviour.GC_PopupController.GetShowPopupObjct()?.Get<PopUp_Common>();

    private static string Saved => string.Join('\n', Kept.Select(key => PPManager.GetString(key)));

    private static int Coins => CoinManager.GetCoinSumValue;

    [Theory]
    [InlineData("fail")]
    [InlineData("late 9")]                               // the answer is a success, but arrives too late
    public void WhatTheServerRefusesIsTakenBack(string answer)
    {
        string before = Saved;
        Servers.SetFault("update-multiple", answer);
        Draw(GachaType.Coin, 10);
        Until(() => Coins == 500);
        Until(() => Taps.Enabled, 8);                   // a popup, or the button to stop waiting
        Input.Key("Escape", isDown: true);
        Wait(0.1);
        Assert.Equal((before, false), (Saved, Scene.IsDrawing));
        Wait(5);
        Assert.Equal(before, Saved);
        Assert.DoesNotContain(Calls(), call => call.Contains("history", StringComparison.Ordinal));
    }

    [Fact]
    public void WhatTheServerHasStaysAlsoWhenItsNotesAreLate()
    {
        Servers.SetFault("create-coin-use-history", "late 40");
        Servers.SetFault("create-bulk-gacha-history", "fail");
        Draw(GachaType.Coin, 10);
        Until(() => Scene.IsDrawing && Coins == 500);
        Wait(35);
        Assert.Equal((500, 10), (Coins, PPManager.GetInt(PPKey.int_Mission_Gacha)));
        Assert.Equal("""{"StockFree":0,"StockPurchase":500}""", Play<Row>(Backend.GetUserAllKeyValueData)!.Text(PPKey.json_User_Coin));
    }

    [Fact]
    public void ATicketIsNoCoin()
    {
        Draw(GachaType.Ticket, 10);
        Until(() => Scene.IsDrawing && PPManager.GetInt(PPKey.int_Mission_Gacha) == 10);
        Wait(1);
        Assert.Equal((1500, 1), (Coins, AppItemMnager.GetHaveItemData("int_appitem_gachaticket").StockFree));
        Assert.Contains('1', PPManager.GetString(PPKey.string_Gallery_SPStill));        // the album shows a card from its first piece on
        Assert.DoesNotContain("create-coin-use-history", Calls());
    }

    /// <summary>The player has all of this box, so whatever comes he has already.</summary>
    [Fact]
    public void ADoubleIsPaidInMedalsAndFillsTheGauge()
    {
        Array.ForEach(NewestBox, card => Own(card, 30));
        PPManager.SetInt(PPKey.int_User_GachaMedal, 7);
        PPManager.SetInt(PPKey.int_Gacha_GaugeValue, 20);
        Draw(GachaType.Ticket, 1);
        Until(() => PPManager.GetInt(PPKey.int_Mission_Gacha) == 1);
        Assert.Contains((GachaMedalManager.GetGachaMedalValue - 7, PPManager.GetInt(PPKey.int_Gacha_GaugeValue) - 20), new[] { (1, 30), (5, 90), (10, 150) });
    }

    [Fact]
    public void WithoutThePriceNothingIsDrawn()
    {
        CoinManager.Pay(600, sync: false);
        string before = Saved;
        Draw(GachaType.Coin, 10);
        Wait(2);
        Assert.Equal((before, true, false), (Saved, Taps.Enabled, Scene.IsDrawing));
        Assert.Empty(Calls());
    }

    /// <summary>The files on the disk after each frame are what a player would find if the game were killed then.</summary>
    [Fact]
    public void AKilledGameHasDrawnAllOrNothing()
    {
        var found = new List<string>();
        string before = Saved;
        Draw(GachaType.Coin, 10);
        for (int frame = 0; frame < 120; frame++)
        {
            using (SaveFiles files = Killed(frame))
                found.Add(string.Join('\n', Kept.Select(key => Text(files, key))));
            Wait(0.01);
        }
        Assert.NotEqual(before, Saved);
        Assert.Equal([before, Saved], found.Distinct());
    }

    /// <summary>If there is a new box since the last visit, it is opened; otherwise the one of the last visit.</summary>
    [Theory]
    [InlineData(0, 2, 2)]
    [InlineData(1, 1, 0)]
    [InlineData(0, 99, 0)]                               // there used to be more boxes
    public void TheBoxOfTheLastVisitIsOpen(int newBoxes, int last, int now)
    {
        int boxes = TextLoader.ParseFromTextAsset<Gacha_Explain>(Assets.Text("TC/CSV/gacha/Gacha_Explain"), skipHeader: false).Count;
        PPManager.SetInt("GachaGroupCount", boxes - newBoxes);
        PPManager.SetInt("GachaGroupIndex", last);
        Enter(now);
    }

    [Fact]
    public void AWholeBoxIsCountedOnce()
    {
        foreach (string card in NewestBox)
            Own(card, 30);
        Enter(0);
        Enter(0);
        Assert.Equal(1, PPManager.GetInt(PPKey.int_Mission_GachaBox));
    }

    private static void Own(string card, int count)
    {
        var record = new GachaCard_Json();
        for (int number = 1; number <= count; number++)
            record.Set(number, CardPiece_Status.Unlock);
        PPManager.SetJson(PPKey.json_Gacha_Card(card), record);
    }

    private void Enter(int box)
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Gacha);
        Wait(1);
        Until(() => Scenes.Active == nameof(SceneName.Gacha) && Scene.IndexNow >= 0 && Taps.Enabled);
        Wait(1);
        Assert.Equal(box, Scene.IndexNow);
    }

    private void Draw(GachaType type, int count)
    {
        Scene.Btn_Click_PlayGacha(type, count);
        Wait(1);
        Window!.Btn_Click_Event(1);
    }
}
