using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.MiniGame;

/// <summary>The remaining time, a gauge, and the tea that shortens it. All of it is hidden while the job waits in the queue.</summary>
public sealed class TimeRemaining : ExtendedBehaviour
{
    private const string Nothing = "00:00:00";

    // Set by the template
    public Text TextTime = null!;
    public Slider? SliderTime;
    public Btn_ItemUseAnim? ItemUseAnim;
    public Text? EffectTextMesh;

    /// <summary>The choice of drinks.</summary>
    public MiniGameAnime_ItemSelection? Tea => ItemUseAnim?.Node.GetBelow<MiniGameAnime_ItemSelection>(includeHidden: true);

    /// <summary>Sets the gauge's range: from the length in minutes, as a negative number, up to 0.</summary>
    /// <param name="isItemUse">Whether tea can be used here.</param>
    public void SetSliderTime(DateTime? start, DateTime? end, bool isItemUse)
    {
        if (SliderTime is not null)
            (SliderTime.Least, SliderTime.Most) = (start - end is { } length ? (int)length.TotalMinutes : 0, 0f);
        ItemUseAnim?.uibItemUseBtn.Interactable = isItemUse;
    }

    public void SetNowTimeRemaining(TimeSpan time)
    {
        TextTime.Value = GlobalText.Get_Common("TimeRemaining").Replace(Nothing, time.ToStringFrom_Over24Hours(), StringComparison.Ordinal);
        SliderTime?.Value = -(float)time.TotalMinutes;
    }

    /// <param name="isCounting">False while the job waits in the queue.</param>
    public void ChangeGageUI(bool isCounting)
    {
        Node.Part("CountStart").Active = isCounting;
        Node.Part("Standby").Active = !isCounting;
        if (!isCounting)
            SliderTime?.SetWithoutNotice(SliderTime.Least);
    }

    /// <summary>Shows how many minutes were saved.</summary>
    public void DOAnimation(int minutes)
    {
        if (EffectTextMesh is not null)
            TimeView.Fall(EffectTextMesh, minutes);
    }

    public void CloseTea() => ItemUseAnim?.FukidashiClose();

    protected override void OnEnabled() => EffectTextMesh?.Node.Active = false;
}
