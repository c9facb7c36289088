using Desktop;
using Game;
using Game.Framework;
using Game.MiniGame;
using Xunit.Abstractions;

namespace Tests.MiniGame;

/// <summary>A player visits twice a day for a month: he is paid, renovates what he can afford, and sends everybody to work again.</summary>
public sealed class JobMonthTests(ITestOutputHelper output) : WorldTest(GameStart.Begin(new PlayOptions { Headless = true, Seed = 1 }))
{
    private static readonly DateTime FirstMorning = new(2026, 12, 10, 8, 0, 0);

    private static SM_MiniGame Scene => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SM_MiniGame>()!;

    private static int Rank => UserInfoManager.GetUserInfo.Lv;

    [Fact]
    public void AMonthHasAlwaysSomethingNew()
    {
        GoToWork();
        var days = new List<(int Rank, int Coins, int Finds, int Scenes)>();
        output.WriteLine("day  rank  coins  finds  scenes  levels");
        for (int day = 0; day < 30; day++)
        {
            (int coins, int finds, int scenes) = (CoinManager.GetCoinSumValue, Found(spot => spot.Collection), Found(spot => spot.Archive));
            int spent = Visit(FirstMorning.AddDays(day)) + Visit(FirstMorning.AddDays(day).AddHours(12));
            days.Add((Rank, CoinManager.GetCoinSumValue + spent - coins, Found(spot => spot.Collection) - finds, Found(spot => spot.Archive) - scenes));
            output.WriteLine($"{day + 1,3}  {days[^1].Rank,4}  {days[^1].Coins,5}  {days[^1].Finds,5}  {days[^1].Scenes,6}  {string.Join(' ', SM_MiniGameEx.Spots.Select(spot => Scene.LoadSpotSaveData(spot).Lv))}");
        }
        Assert.True(days[6].Rank >= MiniGameEx.TIMEGAME_SPOT_UNLOCK_LV_LOBBY);
        Assert.True(days[20].Rank >= MiniGameEx.TIMEGAME_SPOT_UNLOCK_LV_BAR);
        Assert.All(days.Chunk(3), some => Assert.True(some.Sum(day => day.Finds + day.Scenes) > 0));
        Assert.InRange(days[7..].Average(day => day.Coins), 1500, 3000);             // about as much as an hour with the broom
    }

    /// <summary>
    /// Shifts last longer at a better place, so there are fewer of them per day. A player who fills all four at each visit still gets more experience.
    /// </summary>
    [Theory]
    [InlineData("8:00 20:00")]
    [InlineData("8:00 13:00 20:00")]
    [InlineData("8:00 20:00 20:20 20:40 21:00")]
    public void RenovatingPays(string looks)
    {
        TimeSpan[] times = [.. looks.Split(' ').Select(TimeSpan.Parse)];
        int[] learned = [.. TimeJobGame_MainManager.DropDataList.Select(level => level.UserAddExp * ShiftsInAWeek(level.JobTime, times))];
        Assert.Equal(learned.Distinct().Order(), learned);
    }

    private static int ShiftsInAWeek(int minutes, TimeSpan[] looks)
    {
        var ends = new Queue<TimeSpan>();
        int done = 0;
        foreach (TimeSpan now in Enumerable.Range(0, 8).SelectMany(day => looks.Select(look => TimeSpan.FromDays(day) + look)))
        {
            for (; ends.Count > 0 && ends.Peek() <= now; done++)
                ends.Dequeue();
            while (ends.Count < Shifts.Most)
                ends.Enqueue((ends.Count > 0 ? ends.Last() : now) + TimeSpan.FromMinutes(minutes));
        }
        return done;
    }

    /// <summary>Enters the room in the same way as a player.</summary>
    private void GoToWork()
    {
        string play = Path.GetTempFileName();
        File.WriteAllText(play, "scene Title\nsave string_AppTutorial_Complete 1111\ngo Home\ntap \"打工\" within 5\nscene MiniGame");
        using var servers = new LocalServers("");
        servers.Connect();
        var log = new StringWriter();
        Assert.True(Headless.Run(World, play, log) == 0, log.ToString());
        File.Delete(play);
        PPManager.Sync = null;
    }

    /// <summary>Returns how much was spent.</summary>
    private int Visit(DateTime now)
    {
        TimeJobGame_MainManager jobs = Scene.TimeJobGameMainMng;
        foreach (TimeJobStatus job in Shifts.All)
        {
            Assert.True(job.PlayingData.End <= now);
            jobs.GC_Result.SetJobStatus(job);
            jobs.GC_Result.CreateResult(null);
            Tree.Find("CanvasUI")!.Find("Result_Popup(Clone)")!.Get<Result_Popup>()!.Btn_Close_Click();
        }
        int spent = SM_MiniGameEx.Spots.Sum(spot => Renovate(spot, now));
        JobSpot[] open = [.. SM_MiniGameEx.Spots.Where(spot => Rank >= Workplace.Of(spot).UnlockRank).OrderBy(spot => Scene.LoadSpotSaveData(spot).Exp)];
        int shifts = Rank >= MiniGameEx.TIMEGAME_SHIFT_2_UNLOCK_LV ? 4 : Rank >= MiniGameEx.TIMEGAME_SHIFT_1_UNLOCK_LV ? 3 : 2;
        for (int i = 0; i < shifts; i++)
            Assert.True(jobs.GC_CreateReward.CreateTimeJobReward(now, open[i % open.Length]));
        return spent;
    }

    private static int Renovate(JobSpot spot, DateTime now)
    {
        json_TimeJob_SpotData record = Scene.LoadSpotSaveData(spot);
        int price = record.Lv < TimeJobGame_MainManager.MaxSpotLv ? Scene.CSV_SpotRenovation[record.Lv].Coin : int.MaxValue;
        bool isFull = record.Exp >= TimeJobGame_MainManager.DropDataList[record.Lv - 1].SpotRequiredExp;
        if (record.IsRenovating && record.RenovationLeft(now) <= TimeSpan.Zero)
            record.EndRenovation();
        else if (!record.IsRenovating && isFull && CoinManager.Pay(price, sync: false))
            record.BeginRenovation(now, Scene.CSV_SpotRenovation[record.Lv].Time);
        else
            return 0;
        SM_MiniGame.SaveSpotSaveData(spot.ToString(), record, isSpotLvUp: false, sync: false);
        return record.IsRenovating ? price : 0;
    }

    private static int Found(Func<json_TimeJob_SpotData, string> digits) => SM_MiniGameEx.Spots.Sum(spot => digits(Scene.LoadSpotSaveData(spot)).Count(digit => digit != '0'));
}
