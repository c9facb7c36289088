using System.Collections;
using Game.Engagement;
using Game.Framework;

namespace Game.Home;

/// <summary>The prize wheel, which covers the lobby while it is open.</summary>
public sealed partial class SM_Home
{
    private Roulette_Mng? _wheel;

    [FromContent]
    public void btn_Roulette_click()
    {
        SkipAm();
        Node? popup = GC_PopupController.ShowCustomPopup(AssetBundleLoader.Load<Template>("template_roulette", "Home/template_roulette/roulette")!, playSound: false);
        Roulette_Mng wheel = _wheel = popup.Get<Roulette_Mng>()!;
        wheel.Paid = () => Run(ShowMissionAttention());
        wheel.CloseButton.Clicked += () =>
        {
            PlaySound("close");
            wheel.closeRoulette(popup);
            Check_RouletteAttention();
            Run(ShowMissionAttention());
        };
    }

    /// <summary>Marks the wheel's button while it can be turned.</summary>
    public void Check_RouletteAttention() => Run(MarkWheel());

    private IEnumerator MarkWheel()
    {
        yield return WaitForInternetAndNTPtime();
        if (TrustedNow.Value is { } now)
            RouletteRecord.Check(now);
        Interface.Part("mainbtn_roulette/Attention_Roulette").Active = RouletteRecord.IsFree;
    }

    /// <summary>Closes the wheel by the back key, unless it is turning.</summary>
    private bool CloseWheel()
    {
        if (!_wheel.Exists())
            return false;
        if (Taps.Enabled && _wheel.CloseButton.IsInteractable)
            _wheel.CloseButton.Click();
        return true;
    }
}
