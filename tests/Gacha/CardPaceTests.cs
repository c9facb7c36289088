using Game.Engagement;
using Game.Framework;
using Game.Gacha;
using Game.MiniGame;
using Game.Shop;
using Game.Story;
using Xunit.Abstractions;

namespace Tests.Gacha;

/// <summary>
/// On which day a player completes his first picture, and on which a whole box, if he spends everything that he earns on one box and exchanges his medals for
/// tickets. His income follows from the game's own tables: the cabin, jobs, the wheel, missions with their mast, and the presents of the first week.
/// </summary>
public sealed class CardPaceTests(ITestOutputHelper output) : InterfaceTest
{
    private const int Players = 60;
    private const int Days = 28;
    private const int WheelSlots = 8;

    private readonly classRandomSlectRate _rates = new();
    private readonly ClassGacha_CardLists _box = new();
    private readonly HashSet<MissionData> _taken = [];
    private List<MissionData>[] _missions = [];
    private List<SP_MissionData> _mast = [];
    private int _coins;
    private int _tickets;
    private int _steps;

    private static List<ShopData> Exchange => TableAsset.Load<SODB_ShopPurchase>("SODB_Shop_ExchangeData")!.SODataBase;

    [Theory]
    [InlineData("ten minutes a day", 4, 1, 1, 8)]
    [InlineData("twenty minutes a day", 8, 2, 2, 7)]
    [InlineData("the story in three evenings, and hardly a broom", 2, 1, 19, 7)]
    [InlineData("an hour a day", 22, 4, 4, 6)]
    public void TheFirstPictureIsWholeWithinAWeekAndTheBoxMuchLater(string player, int minutesAVisit, int jobs, int stages, int luckless)
    {
        PPManager.Sync = null;
        TapJobGame_MainManager.SelectCleaningMode = enumCleaningMode.Manual;
        Gacha_Explain newest = OpenBox();
        int[] pieces = PiecesByDay(minutesAVisit, jobs, stages, newest.PaymentValue);
        int[][] whole = [.. Enumerable.Range(0, Players).Select(seed => DaysOfPictures(pieces, new Random(seed)))];
        int[] first = [.. whole.Select(days => days[0]).Order()], last = [.. whole.Select(days => days[^1]).Order()];
        output.WriteLine($"{player}: day {first[Players / 2]}, for the unluckiest {first[^1]}; the box {last[Players / 2]}; pieces {string.Join(' ', pieces)}");
        Assert.InRange(first[Players / 2], 3, 7);
        Assert.InRange(first[Players * 9 / 10], 3, luckless);
        Assert.InRange(last[Players / 2], 2 * first[Players / 2], Days);
    }

    /// <summary>Otherwise a player with a complete box could go on drawing for free.</summary>
    [Fact]
    public void WhatIsGivenForDoublesBuysFarLessThanTheyCost()
    {
        int price = OpenBox().PaymentValue;
        var whole = new GachaCard_Json { PieceList = new string('1', CardPictures.PieceCount), AllComplete = true };
        double medals = new GachaDraw(_box, _rates, new GachaGauge(0, GachaGauge.DefaultGains), _ => whole, new Random(1)).Draw(1000).Average(piece => piece.GetMedalValue);
        foreach (ShopData ware in Exchange.Where(ware => ware.Payment == enumPaymentType.Medal))
        {
            int coins = ware.DictionaryItemsGet.GetValueOrDefault("Free_coin") + price * ware.DictionaryItemsGet.GetValueOrDefault("Free_gachaticket");
            Assert.True(coins * medals / ware.Price < price / 3, ware.Title);
        }
    }

    private Gacha_Explain OpenBox()
    {
        Gacha_Explain newest = Sheet<Gacha_Explain>("gacha/Gacha_Explain")[^1];
        _box.Group_ALLCardList.AddRange(Sheet<Gacha_CardData>("gacha/Gacha_CardData").Where(card => newest.TableData.Split('@').Contains(card.ID)));
        _box.SetCardPieceListData();
        _rates.SetRandomSlectRate(TextLoader.ParseFromTextAssetToDictionary(Assets.Text("TC/CSV/gacha/Gacha_DataA")));
        return newest;
    }

    private int[] DaysOfPictures(int[] pieces, Random chance)
    {
        var days = new List<int>();
        var records = new Dictionary<string, GachaCard_Json>();
        ShopData ticket = Exchange.Single(ware => ware.StoreID == "trade_gachaticket");
        int gauge = 0, medals = 0;
        for (int day = 0; day < pieces.Length; day++)
        {
            int tickets = Math.Min(ticket.BuyLimit, medals / ticket.Price);
            medals -= tickets * ticket.Price;
            for (int left = pieces[day] + tickets; left > 0; left--)
            {
                var draw = new GachaDraw(_box, _rates, new GachaGauge(gauge, GachaGauge.DefaultGains), card => records.GetValueOrDefault(card) ?? new GachaCard_Json(), chance);
                ClassGacha_CardPiece piece = draw.Draw(1)[0];
                if (piece.IsLastPiece)
                    days.Add(day + 1);
                if (days.Count == _box.Group_ALLCardList.Count)
                    return [.. days];
                medals += piece.GetMedalValue;
                gauge = draw.Gauge.Value;
                foreach ((string card, GachaCard_Json record) in draw.Records)
                    records[card] = record;
            }
        }
        return [.. days, int.MaxValue];
    }

    /// <summary>How many pieces he can pay for on each day.</summary>
    private int[] PiecesByDay(int minutesAVisit, int jobs, int stages, int price)
    {
        _missions = [.. new[] { "Daily", "Beginner", "Normal" }.Select(list => Sheet<MissionData>($"mission/AppMission_{list}"))];
        _mast = Sheet<SP_MissionData>("mission/AppMission_SpecialPoint");
        var sweeper = new Sweeper(Canvas.Add<TapJobGame_MainManager>(cabin => cabin.Enabled = false));
        TimeJobGame_DropData job = TimeJobGame_MainManager.DropDataList[0];
        IReadOnlyList<string> presents = Sheet<CampaignData>("campaign/AppCampaignBonus")[0].Gifts;
        List<Roulette_Mng.RewardListValue> wheel = Sheet<Roulette_Mng.RewardListValue>("home/Zuv_Home_Roulette");
        var pieces = new int[Days];
        for (int day = 0; day < Days; day++)
        {
            (int coins, int swept) = (sweeper.Coins, sweeper.Swept);
            for (int visit = 0; visit < 2; visit++)
                sweeper.Visit(minutesAVisit, away: day + visit == 0 ? TimeSpan.Zero : TimeSpan.FromHours(11));
            _coins += sweeper.Coins - coins + jobs * (int)(job.Drop_1minCoin * job.JobTime);
            if (day < presents.Count)
                Take(presents[day]);
            RouletteDraw drawn = RouletteDraw.None.Complete(wheel, WheelSlots, World.Chance);
            Roulette_Mng.RewardListValue prize = RouletteDraw.PrizesOf(wheel, drawn.Set, WheelSlots)[drawn.Slot];
            Take($"{prize.Reward_Item}={prize.Reward_Value}");
            foreach (StoryStatus stage in StageDataManager.SODB_StoryStatus.SODataBase.Skip(day * stages).Take(stages))
                PPManager.SetJson(PPKey.json_StoryNormalStage(stage.StoryNo), new StoryNormalStage_Json { Release = StageReleaseLevel.Cleared });
            _taken.RemoveWhere(mission => mission.Kind == enumMissionType.Daily);
            foreach ((enumMissionPlace place, int count) in ((enumMissionPlace, int)[])
                [(enumMissionPlace.Roulette, 1), (enumMissionPlace.GarbageBox, day == 0 ? 1 : 2), (enumMissionPlace.Garbage, sweeper.Swept - swept), (enumMissionPlace.Assist, jobs),
                    (enumMissionPlace.ExchangeItem_Store, day == 0 ? 0 : 1)])
                Count(place, count);
            PPManager.SetInt("int_Mission_Daily_Login", 1);
            PPManager.SetInt("int_Mission_Login", day + 1);
            PPManager.SetInt("int_Mission_Daily_Gacha", 0);
            do
            {
                int affordable = _tickets + _coins / price;
                (_tickets, _coins) = (0, _coins % price);
                pieces[day] += affordable;
                PPManager.SetInt("int_Mission_Daily_Gacha", pieces[day]);
                PPManager.SetInt("int_Mission_Gacha", pieces.Sum());
            }
            while (TakeRewards());
        }
        return pieces;
    }

    private static void Count(enumMissionPlace place, int count)
    {
        PPManager.SetInt($"int_Mission_Daily_{place}", count);
        PPManager.SetInt($"int_Mission_{place}", PPManager.GetInt($"int_Mission_{place}") + count);
    }

    /// <summary>Claims the rewards of all completed missions. Each is a step up the mast.</summary>
    private bool TakeRewards()
    {
        bool hasTaken = false;
        foreach (List<MissionData> list in _missions)
        {
            foreach (MissionData mission in list.Except(_taken).ToArray())
            {
                enumMissionState[] others = [.. list.Where(other => other != mission).Select(other => _taken.Contains(other) ? enumMissionState.Received : enumMissionState.NonAchieved)];
                if (!MissionProgress.Of(mission, others).IsReached)
                    continue;
                hasTaken = _taken.Add(mission);
                Take(mission.Reward);
                _steps++;
                foreach (SP_MissionData rung in _mast.Where(rung => rung.RequiredPoint == _steps))
                    Take($"{rung.Reward}@{rung.Reward_SP}");
            }
        }
        return hasTaken;
    }

    private void Take(string gifts)
    {
        foreach (string gift in gifts.Split('@'))
        {
            Present present = Present.Of(gift);
            _coins += present.ItemID == "appitem_coin" ? present.Count : 0;
            _tickets += present.ItemID == "appitem_gachaticket" ? present.Count : 0;
        }
    }

    private static List<T> Sheet<T>(string name) where T : class, new() => TextLoader.ParseFromTextAsset<T>(Assets.Text($"TC/CSV/{name}"), skipHeader: false);
}
