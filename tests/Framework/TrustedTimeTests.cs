using System.Globalization;
using System.Net;
using System.Net.Sockets;
using Game.App;
using Game.Framework;

namespace Tests;

public sealed class TrustedTimeTests : GameOnServers
{
    private static readonly TimeSpan AheadOfUtc = TimeSpan.FromHours(9);

    public static TheoryData<string> OwnAddresses => [.. new[] { "127.0.0.1", "::1" }.Where(CanBeUsed)];

    private static NTPTimeManager Trusted => NTPTimeManager.Instance!;

    [Fact]
    public void TheServersTimeCountsAndNoPlayerTurnsIt()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        DateTime first = Now()!.Value;
        Assert.Equal(World.Current.Clock.Source.GetUtcNow().UtcDateTime + AheadOfUtc, first, TimeSpan.FromSeconds(1));
        ((IDateShift)World.Current.Clock.Source).ShiftDate(TimeSpan.FromDays(3));
        Wait(10);
        Assert.Equal(first.AddSeconds(10), Now()!.Value, TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void ASilentServerIsGivenUpAfterSecondsAndAskedAgainTheNextTime()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        Servers.SetFault("time", "hang");
        double asked = Clock.RealTime;
        Assert.Null(GetTime(forceGet: true));
        Assert.InRange(Clock.RealTime - asked, 2, 6);
        Servers.SetFault("time", "ok");
        Assert.NotNull(GetTime(forceGet: true));
    }

    [Fact]
    public void AReplyWithoutATimeGivesNone() => Assert.Null(TimeQuery.Decode(new byte[48]));

    [Theory]
    [InlineData("FFFFFFFF", "2036-02-07 06:28:15")]
    [InlineData("00000001", "2036-02-07 06:28:17")]
    public void TheTimeGoesOnWhenTheServersCountBeginsAnew(string seconds, string time)
    {
        byte[] reply = new byte[48];
        Convert.FromHexString(seconds).CopyTo(reply, 40);
        Assert.Equal(DateTime.Parse(time, CultureInfo.InvariantCulture), TimeQuery.Decode(reply));
    }

    [Fact]
    public void WhoHasGivenUpGetsTheTimeWhenSomebodyElseFindsIt()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        Servers.SetFault("time", "hang");
        NTPTime.ReacquisitionOfNowTime();
        Trusted.GetNow(_ => { }, forceGet: true);
        Until(() => NTPTime.WaitStatus == NTPStatus.Timeout);
        Servers.SetFault("time", "ok");
        Until(() => GetTime(forceGet: true) is not null);
        Until(() => TrustedNow.Value is not null);
    }

    /// <summary>The first server that answers is used. If none does, the time is taken from a web page.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASearchPassesSilentServersOver(bool isOneAwake)
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        string awake = ServerAddresses.Current.TimeServers[0];
        ServerAddresses.Current = ServerAddresses.Current with { TimeServers = ["nowhere.invalid", .. isOneAwake ? [awake] : Array.Empty<string>()] };
        bool? isFound = null;
        Background.Run(Trusted.GetBestNTPServer(answer => isFound = answer));
        Until(() => isFound is not null);
        Assert.Equal((true, isOneAwake ? awake : NTPTimeManager.NTP_GOOGLE_SERVER), (isFound!.Value, Trusted.NTP_SERVER));
        Assert.Equal($"NTP Server_Name={Trusted.NTP_SERVER}", $"{AnalyticsManager.Sent.Last(told => told.Name == "NTP")}");
        Assert.NotNull(GetTime(forceGet: true));
    }

    /// <summary>Players always see the time of the clock beside the game's window.</summary>
    [Fact]
    public void ATimeIsShownAsThePlayersClockShowsIt()
    {
        Until(() => TrustedNow.Value is not null);
        Assert.Equal(Clock.Date.ToJapaneseDate(), TrustedNow.FormatOnOwnClock(TrustedNow.Value!.Value));
    }

    /// <summary>Some networks only support one kind of address.</summary>
    [Theory]
    [MemberData(nameof(OwnAddresses))]
    public void AServerIsFoundByEitherKindOfAddress(string address)
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        using var server = new UdpClient(new IPEndPoint(IPAddress.Parse(address), 0));
        Trusted.NTP_SERVER = $"{server.Client.LocalEndPoint}";
        Task answer = Task.Run(async () =>
        {
            UdpReceiveResult question = await server.ReceiveAsync();
            byte[] reply = new byte[48];
            Convert.FromHexString("E8C3350080000000").CopyTo(reply, 40);
            await server.SendAsync(reply, question.RemoteEndPoint);
        });
        Assert.Equal(new DateTime(2023, 10, 1, 9, 0, 0, 500), GetTime(forceGet: true)!.Value, TimeSpan.FromSeconds(0.1));
        // The answer can arrive before the sender knows that its request was sent.
        Assert.True(SpinWait.SpinUntil(() => answer.IsCompletedSuccessfully, TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void AMaintenanceIsPaidForOnceAndAnOlderOneNotAgain()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        int minutes = 0;
        MaintenanceChecker.OffersExtended += more => minutes += more;
        MaintenanceChecker checker = new Node("Checker").AddToScene().Add<MaintenanceChecker>();
        Assert.Equal(MaintenanceChecker.DoesNotApply, Check(2, isOn: false));
        Assert.Equal(MaintenanceChecker.Applies, Check(2, isOn: true));
        Assert.Equal(MaintenanceChecker.DoesNotApply, Check(1, isOn: false));
        Assert.Equal(MaintenanceChecker.DoesNotApply, Check(2, isOn: false));
        Assert.Equal((30, 2), (minutes, PPManager.GetInt(PPKey.int_AddMaintenance_TimeIndex)));
        Servers.SetFault("AppMaintenance.json", "fail");
        Assert.Equal(MaintenanceChecker.NotReadable, Result());

        int Check(int index, bool isOn)
        {
            Servers.SetFault("AppMaintenance.json", $$"""
                says {"Android": {"isMaintenance": {{(isOn ? "true" : "false")}}, "MinimumTargetVersion": "1.0.0", "StartDate": ""}, "Index": {{index}}, "AddMinutes": 30, "AddEndDate": "2099/01/01 00:00:00"}
                """);
            return Result();
        }

        int Result()
        {
            int? result = null;
            Routine check = Background.Run(checker.MaintenanceCheck("AppMaintenance.json", state => result = state));
            Until(() => check.IsOver);
            Wait(0.5);
            return result!.Value;
        }
    }

    private static bool CanBeUsed(string address)
    {
        try
        {
            new UdpClient(new IPEndPoint(IPAddress.Parse(address), 0)).Dispose();
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    private DateTime? Now() => GetTime(forceGet: false);

    private DateTime? GetTime(bool forceGet)
    {
        DateTime? found = null;
        bool isAnswered = false;
        Trusted.GetNow(time => (found, isAnswered) = (time, true), forceGet);
        Until(() => isAnswered);
        return found;
    }
}
