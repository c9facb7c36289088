using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Tests;

public sealed class NotificationTests : GameOnServers
{
    public NotificationTests()
    {
        NewPlayer();
        Until(() => TrustedNow.Value is not null);
    }

    private static DateTime Now => TrustedNow.Value!.Value;

    [Theory]
    [InlineData(4, "06:59", "", "bool_Option_bNights", false)]       // no reminders at night, by the player's own clock
    [InlineData(4, "07:00", "", "bool_Option_bNights", true)]
    [InlineData(4, "07:00", "bool_Option_bAssistanceComplete", "", false)]
    [InlineData(3, "07:00", "bool_Option_bMaximumTrash", "", false)]
    [InlineData(5, "07:00", "bool_Option_bAssistanceComplete", "", true)]
    public void ThePlayerDecidesWhatRemindsHim(int id, string at, string off, string on, bool isPlanned)
    {
        NotificationsManager.SetNotification(id, Now);
        foreach ((string option, bool value) in new[] { (off, false), (on, true) })
        {
            if (option != "")
                PPManager.SetBool(option, value);
        }
        NotificationsManager.SetNotification(id, Clock.Date.AddDays(1).Date + TimeSpan.Parse(at) + TrustedNow.Ahead);
        Assert.Equal(isPlanned, NotificationsManager.Waiting.ContainsKey(id));
    }

    [Fact]
    public void AReminderIsShownOnceWhenItsTimeHasCome()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Mission);
        Until(() => Scenes.Active == nameof(SceneName.Mission) && Taps.Enabled);
        NotificationsManager.SetNotification(5, Now.AddSeconds(20));
        NotificationsManager.SetNotification(5, Now.AddSeconds(5));
        NotificationsManager.SetNotification(1, Now.AddHours(2));
        Wait(4);
        Assert.Equal(2, NotificationsManager.Waiting.Count);
        Until(() => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<SceneBaseManager>()!.SceneObject.Panel_UIEffect!.GetBelow<AnimatioNoticebar>() is not null);
        Assert.Equal([1], NotificationsManager.Waiting.Keys);
    }

    /// <summary>While a scene hides its header, it shows something that should not be covered.</summary>
    [Fact]
    public void RemindersWaitForAGoodMomentAndThenComeOneByOne()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Mission);
        Until(() => Scenes.Active == nameof(SceneName.Mission) && Taps.Enabled);
        AppScene.HeaderMng!.SetHeaderEnable(false);
        NotificationsManager.SetNotification(4, Now.AddSeconds(2));
        NotificationsManager.SetNotification(5, Now.AddSeconds(2));
        Wait(20);
        Assert.Equal([4, 5], NotificationsManager.Waiting.Keys);
        AppScene.HeaderMng.SetHeaderEnable(true);
        Wait(9);
        Assert.Equal([5], NotificationsManager.Waiting.Keys);
        Wait(5);
        Assert.Empty(NotificationsManager.Waiting);
    }

    [Fact]
    public void WhatStillWaitsOutlastsTheGame()          // no scene is open that could show the first
    {
        NotificationsManager.SetNotification(3, Now.AddSeconds(5));
        NotificationsManager.SetNotification(5, Now.AddHours(2));
        Wait(6);
        SwitchOn("first");
        Wait(3);
        Assert.Equal([5], NotificationsManager.Waiting.Keys);
    }
}
