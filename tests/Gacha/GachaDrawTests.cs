using Game.Gacha;

namespace Tests.Gacha;

public sealed class GachaDrawTests
{
    private static readonly Dictionary<string, string> Rates = new() { ["Rate_R"] = "70", ["Rate_SR"] = "25", ["Rate_SSR"] = "5" };

    private readonly Dictionary<string, GachaCard_Json> _records = [];

    [Fact]
    public void EachRarityComesAsOftenAsThePlayerIsTold()
    {
        GachaDraw draw = Box(gauge: 0, seed: 14, "SSR", "SR", "SR", "R", "R");
        ILookup<int, ClassGacha_CardPiece> drawn =
            Enumerable.Range(0, 100_000).Select(_ => draw.GachaRandomSlect(EnumEmissionsRarity.All)).ToLookup(piece => piece.Rarity);
        Assert.All([70f, 25f, 5f], (rate, rarity) => Assert.InRange(drawn[rarity].Count() / 1000f, rate - 0.5f, rate + 0.5f));
        Assert.Equal(5 * 30, drawn.SelectMany(pieces => pieces).Select(piece => piece.ID).Distinct().Count());
    }

    [Theory]
    [InlineData(250, 10, 2, 50)]
    [InlineData(1250, 10, 10, 250)]
    [InlineData(100, 1, 1, 0)]
    [InlineData(99, 1, 0, 99)]
    public void WhatTheGaugeHoldsBringsNewPiecesFirst(int gauge, int count, int sure, int left)
    {
        Own("card_0", 29);
        Own("card_1", 16);                               // nearly all other pieces are duplicates
        GachaDraw draw = Box(gauge, seed: 3, "R", "R");
        ClassGacha_CardPiece[] pieces = draw.Draw(count);
        Assert.All(pieces[..sure], piece => Assert.False(piece.IsObtained));
        Assert.Equal(left + 30 * pieces.Count(piece => piece.IsObtained), draw.Gauge.Value);
        Assert.All(pieces, piece => Assert.True(draw.Records[CardPictures.CardOf(piece.ID)].Has(CardPictures.NumberOf(piece.ID))));
    }

    [Theory]
    [InlineData("R", 1, 30)]
    [InlineData("SR", 5, 90)]
    [InlineData("SSR", 10, 150)]
    public void ADoubleIsPaidForByItsRarity(string rarity, int medals, int gain)
    {
        Own("card_0", 30);
        GachaDraw draw = Box(gauge: 100, seed: 1, rarity);
        ClassGacha_CardPiece piece = Assert.Single(draw.Draw(1));
        Assert.True(piece is { IsObtained: true, IsLastPiece: false } && piece.GetMedalValue == medals);
        Assert.Equal(100 + gain, draw.Gauge.Value);      // if there is nothing new left, no guaranteed piece is used up
    }

    [Fact]
    public void TheLastPieceMakesTheCardWholeAndAfterItComeDoubles()
    {
        Own("card_0", 29);
        ClassGacha_CardPiece[] pieces = Box(gauge: 100, seed: 1, "SSR").Draw(10);
        Assert.True(pieces[0] is { ID: "card_0_30", IsLastPiece: true, IsObtained: false });
        Assert.All(pieces[1..], piece => Assert.True(piece is { IsObtained: true, IsLastPiece: false }));
    }

    [Theory]
    [InlineData(2, "R", "SR")]                           // the next lower rarity
    [InlineData(0, "SR", "SSR")]                         // there is no lower one: any
    public void ABoxWithoutARarityGivesAnother(int drawn, params string[] rarities)
    {
        var only = new Dictionary<string, string> { ["Rate_R"] = "0", ["Rate_SR"] = "0", ["Rate_SSR"] = "0" };
        only[classRandomSlectRate.RateKeys[drawn]] = "100";
        Assert.Equal(1, Box(gauge: 0, seed: 1, only, rarities).GachaRandomSlect(EnumEmissionsRarity.All).Rarity);
    }

    [Fact]
    public void AnEmptyBoxGivesAPieceWithoutAName() => Assert.Equal("", Assert.Single(Box(gauge: 300, seed: 1).Draw(1)).ID);

    private void Own(string card, int count)
    {
        _records[card] = new GachaCard_Json();
        for (int number = 1; number <= count; number++)
            _records[card].Set(number, CardPiece_Status.Unlock);
    }

    private GachaDraw Box(int gauge, int seed, params string[] rarities) => Box(gauge, seed, Rates, rarities);

    private GachaDraw Box(int gauge, int seed, Dictionary<string, string> shares, string[] rarities)
    {
        var box = new ClassGacha_CardLists();
        box.Group_ALLCardList.AddRange(rarities.Select((rarity, i) => new Gacha_CardData { ID = $"card_{i}", Rarity = rarity, Detail = "【箱】卡" }));
        box.SetCardPieceListData();
        var rates = new classRandomSlectRate();
        rates.SetRandomSlectRate(shares);
        return new GachaDraw(box, rates, new GachaGauge(gauge, GachaGauge.DefaultGains), CopyOf, new Random(seed));
    }

    /// <summary>Like a record that is read from the save: each time another one.</summary>
    private GachaCard_Json CopyOf(string card) => _records.TryGetValue(card, out GachaCard_Json? owned)
        ? new GachaCard_Json { PieceList = owned.PieceList, AllComplete = owned.AllComplete }
        : new GachaCard_Json();
}
