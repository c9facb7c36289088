using System.Collections;
using System.Globalization;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>The spring of 發條小滿, who cleans by itself: it runs down during work, and can be wound up for an advert or a ticket.</summary>
public sealed class TapJob_AutoModeEnergy : TapJobGameAbstract
{
    private const float Grey = 0.6f;

    // Set by the template
    public Node UI_Object = null!;
    public UIButton uibtn_AutoOff = null!;
    public UIButton uibtn_AutoOn = null!;
    public UIButton uibtn_Battery = null!;
    public Slider SliderGage = null!;

    /// <summary>Turns once when the spring is wound.</summary>
    public Node Key = null!;

    private EasyTimer? _timer;
    private bool _isOn;
    private SpringEnergy _energy;

    /// <summary>Remaining seconds.</summary>
    public int AutoModeEnergy => _energy.Left;

    public bool isAutoModeEnergy => AutoModeEnergy > 0;

    /// <summary>Shows the spring and starts it, or hides it.</summary>
    public void Enable_AutoModeUI(bool enable)
    {
        UI_Object.Active = enable;
        uibtn_Battery.Node.Active = enable;
        uibtn_AutoOn.Node.Active = enable;
        uibtn_AutoOff.Node.Active = !enable;
        _isOn = enable;
        if (enable)
            InitAutoRemainingEnergy();
        else
            _timer = null;
    }

    [FromContent]
    public void Btn_AutoMode_Click(bool mode)
    {
        GC_TapJobMainMng.AutoMode_ChangeEvent(mode, true);
        Enable_AutoModeUI(mode);
        GC_MainUI.InteractableUIButton(!mode, true);
    }

    [FromContent]
    public void Btn_Battery_Click()
    {
        if (_energy.Left >= SpringEnergy.Most)
            ShowNotice("EnergyCharge_OverflowNotice1");
        else if (_energy.ChargesLeft <= 0)
            ShowNotice("EnergyCharge_OverflowNotice2");
        else
            Run(MovieAdsCheck_Popup());
    }

    /// <summary>Pauses the spring, or lets it run on.</summary>
    public void UpdateTimeCount(bool isPlay)
    {
        if (_timer is not null)
            _timer.isFlg_UpdateTimeCount = isPlay;
    }

    protected override void OnEnabled() => Enable_AutoModeUI(false);

    protected override void OnUpdate(float delta)
    {
        if (_timer is not null)
            _timer.Update_DeltaTime();
        else if (_isOn)
            InitAutoRemainingEnergy();
    }

    private void InitAutoRemainingEnergy()
    {
        _timer = new EasyTimer(1f, LapseInTime_Action) { isFlg_UpdateTimeCount = false };
        _energy = SpringEnergy.Saved;
        UpdateAutoRemainingEnergy(0);
        if (isAutoModeEnergy)
            RestartAutoMode();
        else
            StopAutoMode();
    }

    private void LapseInTime_Action(float seconds)
    {
        UpdateAutoRemainingEnergy((int)seconds);
        if (!isAutoModeEnergy)
            StopAutoMode();
    }

    private void UpdateAutoRemainingEnergy(int seconds)
    {
        _energy = _energy.After(seconds);
        _energy.Save();
        uibtn_Battery.GreyedOut(!_energy.CanBeWound, buttonClickOFF: false, includeChild: true, Grey);
        uibtn_Battery.Node.Part<Text>("Text").Value = SceneManager.CSV_UI.GetValueOrDefault("EnergyCharge_count", "")
            .Replace("%A", _energy.ChargesLeft.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        SliderGage.Value = (float)AutoModeEnergy / SpringEnergy.Most;
        UI_Object.Part<Text>("Text_Value").Value = TimeSpan.FromSeconds(AutoModeEnergy).ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
    }

    /// <summary>Stops the clockwork, which stays switched on.</summary>
    private void StopAutoMode()
    {
        UpdateTimeCount(false);
        if (!GC_Trash.isCleanAnimation)
            SpineCharacter.Move_EnergyZero();
    }

    private void RestartAutoMode()
    {
        UpdateTimeCount(true);
        GC_CharacterMove.AutoModeNextTrash();
        GC_TapJobMainMng.SpineCharacter_Auto.PlayAutoModeMoveSE(true);
    }

    private IEnumerator MovieAdsCheck_Popup()
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, SceneManager.CSV_UI["EnergyCharge_popup"], buys: ChargeBattery);
        yield return price;
        if (!price.IsPaid)
            yield break;
        Key.Rotation = 0f;
        Key.TurnTo(-360f, 0.8f);
        GC_PopupController.Ask(GlobalText.Text_Info_Title, SceneManager.CSV_UI["EnergyCharge_popup2"], no: "btn_close", yes: "");
        if (_isOn)
            RestartAutoMode();
    }

    /// <summary>Saves the charge together with its price.</summary>
    private void ChargeBattery()
    {
        _energy = _energy.Wound();
        UpdateAutoRemainingEnergy(0);
    }

    private void ShowNotice(string key) => AppScene.instance?.ShowOverflowNotice(SceneManager.CSV_UI[key]);
}
