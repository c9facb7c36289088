using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Home;
using Game.Ui;

namespace Tests;

/// <summary>The popup with the options.</summary>
public sealed class HomeOptionTests : InterfaceTest
{
    private readonly PopUp_Common _window;

    public HomeOptionTests()
    {
        AppManager.instance!.TextLoaderCaches(null, []);
        Pass(0.2f);
        _window = Popup_HomeOption.Open();
    }

    private Popup_HomeOption Options => _window.TemplateObject!.Get<Popup_HomeOption>()!;

    [Fact]
    public void WhatIsChangedHoldsAtOnceAndIsKept()
    {
        Pass(0.5f);
        Options.Slider_BGM.Value = 0.2f;
        Options.Slider_SE.Value = 0.3f;
        Options.Slider_Voice.Value = 0.4f;
        Options.Slider_TextTextSpeed.Value = -0.02f;
        Tap(Options.HeaderTab.Tabs[1].Node);
        Pass(0.2f);
        Tap(Options.ToggleGroup_ScreenSettings[1].Node);
        Pass(0.2f);
        AudioManager sounds = AudioManager.AudioManagerInstance!;
        Assert.Equal((0.2f, 0.3f, 0.4f), (sounds.BGMCategory.Volume, sounds.SECategory.Volume, sounds.VOICECategory.Volume));
        Assert.Equal((0.2f, 0.3f, 0.4f), (PPManager.GetFloat("float_Option_fBGM_Value"), PPManager.GetFloat("float_Option_fSE_Value"), PPManager.GetFloat("float_Option_fVOICE_Value")));
        Assert.Equal((0.02f, 1), (PPManager.GetFloat("float_Option_fTextSpeed_Value"), PPManager.GetInt("int_Setting_ScreenQuality")));
        Assert.True(Device.Current.IsFullScreen);
        Input.Key("F11", isDown: true);
        Pass(0.2f);
        Assert.Equal((false, true), (Device.Current.IsFullScreen, Options.ToggleGroup_ScreenSettings[0].IsOn));

        Pass(1f);
        Options.OnClick_Initialization_NovelAndSound();
        Assert.DoesNotContain(sounds.PlayingSounds, sound => sound.AudioID == "button");        // only the button itself is heard, not three sliders as well
        Options.OnClick_Initialization_Environment();
        Assert.Equal((0.7f, 0.05f, 0), (PPManager.GetFloat("float_Option_fBGM_Value"), PPManager.GetFloat("float_Option_fTextSpeed_Value"), PPManager.GetInt("int_Setting_ScreenQuality")));
        Assert.True(Options.ToggleGroup_ScreenSettings[0].IsOn);
    }

    /// <summary>This includes reminders that were scheduled before he switched them off.</summary>
    [Fact]
    public void RemindersThatAreSwitchedOffDoNotWait()
    {
        DateTime night = new DateTime(2026, 6, 21, 6, 59, 0) + TrustedNow.Ahead;
        NotificationsManager.SetNotification(3, night.AddHours(5));
        NotificationsManager.SetNotification(4, night.AddHours(5));
        NotificationsManager.SetNotification(5, night);
        Options.onValueChange_MaximumTrash(false);
        Options.onValueChange_Nights(true);
        Assert.Equal([4], NotificationsManager.Waiting.Keys);
    }
}
