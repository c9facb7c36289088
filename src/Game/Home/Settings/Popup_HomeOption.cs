using Game.App;
using Game.Backend;
using Game.Engagement;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Home;

/// <summary>
/// The options for text, sound, display and reminders. Changes take effect and are saved immediately; they are uploaded when the popup closes.
/// </summary>
public sealed class Popup_HomeOption : ExtendedBehaviour
{
    /// <summary>The number of clicks from one end of a slider to the other.</summary>
    private const float Notches = 10f;

    private const float UsualVolume = 0.7f;
    private const float UsualDelay = 0.05f;
    private const string VoiceSample = "promo_title_neko";

    private static readonly string[] Keys =
    [
        PPKey.float_Option_fBGM_Value, PPKey.float_Option_fSE_Value, PPKey.float_Option_fVOICE_Value, PPKey.bool_Option_bVAIVE_Value,
        PPKey.float_Option_fTextSpeed_Value, PPKey.int_Option_iDownload_Voice, PPKey.bool_Option_bMaximumTrash,
        PPKey.bool_Option_bAssistanceComplete, PPKey.bool_Option_bRouletteChallenge, PPKey.bool_Option_bNights,
    ];

    // Set by the template
    public PopupTabs HeaderTab = null!;
    public Text goSampleText = null!;
    public Slider Slider_TextTextSpeed = null!;
    public Slider Slider_BGM = null!;
    public Slider Slider_SE = null!;
    public Slider Slider_Voice = null!;
    public Toggle[] ToggleGroup_ScreenSettings = [];
    public Toggle[] ToggleGroup_DownloadSettings = [];
    public SwitchOnOff Toggle_MaximumTrash = null!;
    public SwitchOnOff Toggle_AssistanceComplete = null!;
    public SwitchOnOff Toggle_RouletteChallenge = null!;
    public SwitchOnOff Toggle_Nights = null!;

    private string _sample = "";

    private static AudioManager Sounds => AudioManager.AudioManagerInstance!;

    /// <summary>Updates the switch for full screen, which a key changes, too.</summary>
    protected override void OnUpdate(float delta)
    {
        if (!ToggleGroup_ScreenSettings[FullScreen.IsOn ? 1 : 0].IsOn)
            FetchOption_Environment();
    }

    /// <summary>Opens the popup in place of the current one.</summary>
    public static PopUp_Common Open()
    {
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, GlobalText.Get_Common("Header_Text_Option"), Template.Of("Home/PopUp_HomeOption_Body"),
            "btn_close");
        var options = window.TemplateObject!.Get<Popup_HomeOption>()!;
        window.NewPopupCallBack((_, _) => options.btnbackMethod());
        options.ShowPopup(1);
        return window;
    }

    /// <summary>Selects the first, second or third page.</summary>
    public void ShowPopup(int tab)
    {
        _sample = goSampleText.Value;
        FetchOption();
        FetchOption_Environment();
        HeaderTab.Open(tab - 1, _ => Sounds.StopVoice(0f));
    }

    public void btnbackMethod()
    {
        Save_OptionData();
        Sounds.StopVoice(0f);
    }

    [FromContent]
    public void onValueChange_BGM(float value) => Turn(PPKey.float_Option_fBGM_Value, value, Sounds.setBGMVolume);

    [FromContent]
    public void onValueChange_SE(float value) => Turn(PPKey.float_Option_fSE_Value, value, Sounds.setSEVolume);

    [FromContent]
    public void onValueChange_Voice(float value) => Turn(PPKey.float_Option_fVOICE_Value, value, Sounds.setVOICEVolume);

    [FromContent]
    public void OnPointerUp_Voice() => Sounds.PlayVoice(VoiceSample, onlyOneVoice: true, autoSetData: true);

    /// <summary>Text gets faster to the right: the slider has the negative delay.</summary>
    [FromContent]
    public void onValueChange_TextSpeed(float value)
    {
        TalkUIController.ChangeSpeedText(-value);
        TypeTextComponentUtility.TypeText(goSampleText, _sample);
    }

    [FromContent]
    public void onValueChange_MaximumTrash(bool isOn) => Switch(PPKey.bool_Option_bMaximumTrash, isOn);

    [FromContent]
    public void onValueChange_AssistanceComplete(bool isOn) => Switch(PPKey.bool_Option_bAssistanceComplete, isOn);

    [FromContent]
    public void onValueChange_RouletteChallenge(bool isOn) => Switch(PPKey.bool_Option_bRouletteChallenge, isOn);

    [FromContent]
    public void onValueChange_Nights(bool isOn) => Switch(PPKey.bool_Option_bNights, isOn);

    [FromContent]
    public void onValueChange_ToggleGroup_ScreenSettings(int choice)
    {
        PlaySound("button");
        FullScreen.IsOn = choice == 1;
    }

    [FromContent]
    public void onValueChange_ToggleGroup_DownloadSettings(int choice)
    {
        PlaySound("button");
        PPManager.SetInt(PPKey.int_Option_iDownload_Voice, choice);
    }

    [FromContent]
    public void OnClick_Initialization_NovelAndSound()
    {
        PPManager.SetBool(PPKey.bool_Option_bVAIVE_Value, true);
        foreach (string volume in (ReadOnlySpan<string>)[PPKey.float_Option_fBGM_Value, PPKey.float_Option_fSE_Value, PPKey.float_Option_fVOICE_Value])
            PPManager.SetFloat(volume, UsualVolume);            // the sliders pass no notch then, and only the button is heard
        Slider_BGM.Value = Slider_SE.Value = Slider_Voice.Value = UsualVolume;
        Slider_TextTextSpeed.Value = -UsualDelay;
    }

    [FromContent]
    public void OnClick_Initialization_Environment()
    {
        FullScreen.IsOn = false;
        PPManager.SetInt(PPKey.int_Option_iDownload_Voice, 0);
        FetchOption_Environment();
    }

    private static void Save_OptionData()
    {
        PPManager.SAVE();
        AWS_APIManager.AWS_APIManagerInstance?.UpdateMultiple(null, Keys);
    }

    private static void Turn(string key, float value, Action<float> apply)
    {
        bool isAtNotch = MathF.Round(PPManager.GetFloat(key) * Notches) != MathF.Round(value * Notches);
        PPManager.SetFloat(key, value);
        apply(value);
        if (isAtNotch)
            PlaySound("button");
    }

    private static void Switch(string key, bool isOn)
    {
        PPManager.SetBool(key, isOn);
        if (isOn)
            Device.Current.Vibrate(Haptic.LightImpact);
        NotificationsManager.CancelUnwanted();
    }

    private void FetchOption()
    {
        Slider_TextTextSpeed.SetWithoutNotice(-PPManager.GetFloat(PPKey.float_Option_fTextSpeed_Value));
        Slider_BGM.SetWithoutNotice(PPManager.GetFloat(PPKey.float_Option_fBGM_Value));
        Slider_SE.SetWithoutNotice(PPManager.GetFloat(PPKey.float_Option_fSE_Value));
        Slider_Voice.SetWithoutNotice(PPManager.GetFloat(PPKey.float_Option_fVOICE_Value));
        Toggle_MaximumTrash.SetOnOff(PPManager.GetBool(PPKey.bool_Option_bMaximumTrash));
        Toggle_AssistanceComplete.SetOnOff(PPManager.GetBool(PPKey.bool_Option_bAssistanceComplete));
        Toggle_RouletteChallenge.SetOnOff(PPManager.GetBool(PPKey.bool_Option_bRouletteChallenge));
        Toggle_Nights.SetOnOff(PPManager.GetBool(PPKey.bool_Option_bNights));
    }

    private void FetchOption_Environment()
    {
        ToggleGroup_ScreenSettings[FullScreen.IsOn ? 1 : 0].SetWithoutNotice(true);
        Choose(ToggleGroup_DownloadSettings, PPKey.int_Option_iDownload_Voice);
    }

    /// <summary>Shows the saved choice; an invalid one counts as the first.</summary>
    private static void Choose(Toggle[] choices, string key)
    {
        int chosen = PPManager.GetInt(key);
        choices[chosen >= 0 && chosen < choices.Length ? chosen : 0].SetWithoutNotice(true);
    }
}
