using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Title;

namespace Tests;

/// <summary>What the game asks its servers before the player can start.</summary>
public sealed class CheckTests : GameOnServers
{
    private static PopUp_Common? Popup => AppScene.Popup!.GetShowPopupObjct()?.Get<PopUp_Common>();

    /// <summary>Waits until the game itself knows the time, because nobody else who asks for it gets an answer before that.</summary>
    public CheckTests() => Until(() => TrustedNow.Value is not null);

    /// <summary>Two files announce maintenances. They share the number of the last one for which players were compensated.</summary>
    [Fact]
    public void AMaintenanceIsPaidForOnce()
    {
        List<int> paid = [];
        MaintenanceChecker.OffersExtended += paid.Add;
        var checker = new Node("Checker").AddToScene().Add<MaintenanceChecker>();
        foreach ((string file, int index) in ((string, int)[])[("AppMaintenance", 5), ("DataLinkageMaintenance", 3), ("AppMaintenance", 5), ("DataLinkageMaintenance", 6)])
        {
            Servers.SetFault($"{file}.json", $$"""says {"Android": {"isMaintenance": false}, "Index": {{index}}, "AddMinutes": {{index * 10}}, "AddEndDate": "2099/01/01 00:00:00"}""");
            int? result = null;
            Background.Run(checker.MaintenanceCheck($"{file}.json", answer => result = answer));
            Until(() => result is not null);
            Assert.Equal(MaintenanceChecker.DoesNotApply, result);
        }
        Wait(1);
        Assert.Equal([50, 60], paid);
    }

    /// <summary>The trusted time is nine in the evening.</summary>
    [Fact]
    public void AMaintenanceHoldsForOldVersionsFromItsStartOn()
    {
        var checker = new Node("Checker").AddToScene().Add<MaintenanceChecker>();
        AppInfo.Version = "1.2.0";
        foreach ((string newest, string start, int expected) in ((string, string, int)[])
        [
            ("1.2.0", "", MaintenanceChecker.Applies),
            ("1.1.9", "", MaintenanceChecker.DoesNotApply),
            ("1.2", "", MaintenanceChecker.DoesNotApply),                           // lower than 1.2.0
            ("soon", "", MaintenanceChecker.DoesNotApply),
            ("1.2.0", "2026/06/21 22:00:00", MaintenanceChecker.DoesNotApply),
            ("1.2.0", "2026/06/21 20:00:00", MaintenanceChecker.Applies),
            ("1.2.0", "soon", MaintenanceChecker.Applies),
        ])
        {
            Servers.SetFault("AppMaintenance.json", $$"""says {"Android": {"isMaintenance": true, "StartDate": "{{start}}", "MinimumTargetVersion": "{{newest}}" } }""");
            Assert.Equal((newest, start, expected), (newest, start, Check()));
        }
        Servers.SetFault("AppMaintenance.json", "says {}");
        Assert.Equal(MaintenanceChecker.NotReadable, Check());

        int? Check()
        {
            int? result = null;
            Background.Run(checker.MaintenanceCheck("AppMaintenance.json", answer => result = answer));
            Until(() => result is not null);
            return result;
        }
    }

    [Fact]
    public void VersionsAreCompared()
    {
        foreach ((string running, string skipped, string minimum, string newest, int expected) in ((string, string, string, string, int)[])
        [
            ("1.0.2", "1.0.3", "1.0.3", "1.0.3", VersionChecker.ForcedUpdate),
            ("1.0.3", "1.0.3", "1.0.0", "1.0.5", VersionChecker.OptionalUpdate),
            ("1.0.3", "1.0.5", "1.0.0", "1.0.5", VersionChecker.NoUpdate),
            ("1.0.3", "1.0.5", "1.0.0", "1.0.6", VersionChecker.OptionalUpdate),
            ("1.0.5", "1.0.1", "1.0.0", "1.0.5", VersionChecker.NoUpdate),          // older than the running one
            ("1.1.0", "1.1.0", "1.0.0", "1.1", VersionChecker.NoUpdate),
            ("1.1.0", "1.1.0", "1.0.0", "new", VersionChecker.Unreadable),
        ])
        {
            var checker = new Node("Checker").AddToScene().Add<VersionChecker>();
            Servers.SetFault("VersionCheckList.json", $$"""says {"Android": {"MinimumTargetVersion": "{{minimum}}", "NewVersion": "{{newest}}"}, "ShowPopup": false}""");
            Assert.False(Play(checker.AppVersionCheck));
            AppInfo.Version = running;
            PPManager.SetString(PPKey.string_VERSION_UP_CHECK_KEY, skipped);
            Assert.Equal((running, newest, expected), (running, newest, checker.VersionComparative("")));
        }
    }

    /// <summary>The page is opened, and can be opened again as long as the game is running.</summary>
    [Fact]
    public void ATooOldGameLeadsToThePageOfTheNewOne()
    {
        Servers.SetFault("VersionCheckList.json", """says {"Android": {"MinimumTargetVersion": "9.0.0", "NewVersion": "9.0.0"}, "ShowPopup": true}""");
        GoToTitle();
        ButtonAssetBundle start = Tree.Find("SceneManager")!.Get<SM_Title>()!.buttonAssetBundle;
        start.ForceClicked();
        Until(() => Popup is not null || start.Interactable);
        Assert.NotNull(Popup);                          // a second click would check again, and open it twice
        Until(() => Popup is { } popup && popup.Node.Get<Group>()!.Interactable);
        for (int opened = 1; opened <= 2; opened++)
        {
            Popup!.Btn_Click_Event((int)PopupBtnIndex.Btn1);
            Until(() => Device.Current.Requests.Count(request => request.StartsWith("open ", StringComparison.Ordinal)) == opened);
            Until(() => Taps.Enabled && Popup!.GetUIButton(PopupBtnIndex.Btn1).IsInteractable);
        }
        using WebRequest page = WebRequest.Get(Device.Current.Requests.First(request => request.StartsWith("open ", StringComparison.Ordinal))["open ".Length..]);
        Until(() => page.IsOver);
        Assert.Equal(200, page.Status);
        Assert.Contains("換上新的一份", page.Text, StringComparison.Ordinal);
    }

    /// <summary>While the game waits for a silent server, all attempts are used up within seconds. Code that needs the time starts them again.</summary>
    [Fact]
    public void TheTrustedTimeComesBackAfterAllTriesHaveFailed()
    {
        Servers.SetFault("time", "hang");
        NTPTimeManager.Instance!.GetNow(_ => { }, forceGet: true);
        NTPTime.ReacquisitionOfNowTime();
        Until(() => NTPTime.WaitStatus == NTPStatus.Timeout);
        Servers.SetFault("time", "ok");
        bool goesOn = false;
        Background.Run(NTPTime.IE_WaitNTPEvent(() => goesOn = true));
        Until(() => goesOn);
        Assert.NotNull(TrustedNow.Value);
    }

    /// <summary>Some addresses come from sheets and servers, and on a desktop, opening an address can start a program.</summary>
    [Theory]
    [InlineData("https://example.com/a?b=c d", true)]
    [InlineData("mailto:crew@example.com", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/true", false)]
    [InlineData("steam://run/1", false)]
    [InlineData("", false)]
    [InlineData("mailto:crew@example.com", true, true)]
    [InlineData("file:///etc/passwd", false, true)]
    public void OnlyPagesAreOpened(string address, bool isOpened, bool mayBeLetter = false)
    {
        Assert.Equal(isOpened, mayBeLetter ? Device.Current.OpenPageOrLetter(address) : Device.Current.OpenPage(address));
        Assert.Equal(isOpened, Device.Current.Requests.Any(request => request.StartsWith("open ", StringComparison.Ordinal)));
    }

    [Fact]
    public void ALetterHoldsWhatWasWritten()
    {
        Device.Current.WriteMail("crew@ship.example", "a&b", "1\r\n2?x=3");
        Assert.Equal("open mailto:crew@ship.example?subject=a%26b&body=1%0D%0A2%3Fx%3D3", Device.Current.Requests.Last());
    }
}
