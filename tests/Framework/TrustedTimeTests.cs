using Game.Framework;

namespace Tests;

public sealed class TrustedTimeTests : GameOnServers
{
    private static readonly TimeSpan AheadOfUtc = TimeSpan.FromHours(9);

    private static NTPTimeManager Trusted => NTPTimeManager.Instance!;

    [Fact]
    public void TheServersTimeCountsAndNoPlayerTurnsIt()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        DateTime first = Now()!.Value;
        Assert.Equal(Clock.Date.ToUniversalTime() + AheadOfUtc, first, TimeSpan.FromSeconds(1));
        ((IDateShift)World.Current.Clock.Source).ShiftDate(TimeSpan.FromDays(3));
        Wait(10);
        Assert.Equal(first.AddSeconds(10), Now()!.Value, TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void ASilentServerIsNotWaitedForAndAnswersTheNextTime()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        Servers.Order("time", "hang");
        double asked = Clock.RealTime;
        Assert.Null(Ask(forceGet: true));
        Assert.InRange(Clock.RealTime - asked, 2, 6);
        Servers.Order("time", "ok");
        Assert.NotNull(Ask(forceGet: true));
    }

    [Fact]
    public void WhoHasGivenUpGetsTheTimeWhenSomebodyElseFindsIt()
    {
        Until(() => NTPTime.WaitStatus == NTPStatus.Success);
        Servers.Order("time", "hang");
        NTPTime.ReacquisitionOfNowTime();
        Trusted.GetNow(_ => { }, forceGet: true);
        Until(() => NTPTime.WaitStatus == NTPStatus.Timeout);
        Servers.Order("time", "ok");
        Until(() => Ask(forceGet: true) is not null);
        Until(() => NTPTime.NowTime is not null);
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
        Servers.Order("AppMaintenance.json", "fail");
        Assert.Equal(MaintenanceChecker.NotReadable, Result());

        int Check(int index, bool isOn)
        {
            Servers.Order("AppMaintenance.json", $$"""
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

    private DateTime? Now() => Ask(forceGet: false);

    private DateTime? Ask(bool forceGet)
    {
        DateTime? found = null;
        bool isAnswered = false;
        Trusted.GetNow(time => (found, isAnswered) = (time, true), forceGet);
        Until(() => isAnswered);
        return found;
    }
}
