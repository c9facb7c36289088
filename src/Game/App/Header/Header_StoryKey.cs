using Game.Ui;

namespace Game.App;

/// <summary>The story keys: a lamp for each one that is refilled over time, the time until the next refill, and the number in stock.</summary>
public sealed class Header_StoryKey : ExtendedBehaviour
{
    private const int Lamps = 5;

    // Set by the template
    public Text text_Value = null!;
    public Node trfTickets = null!;
    public Countdown text_TimeValue = null!;

    private EasyTimer? _timer;

    public void RefreshViewStoryKey()
    {
        json_StoryKey keys = StoryKeyManager.GetStoryKey;
        text_Value.Value = $"+{keys.StockFree + keys.StockPurchase}";
        AppDateTimeManager.SetRecoveryTime(keys);
        _timer ??= new EasyTimer(1f, RefreshView_TimeStoryKey);
        _timer.PlayAction();
    }

    public void RefreshView_TimeStoryKey(float seconds)
    {
        for (int i = 1; i <= Lamps; i++)
            trfTickets.Part<Toggle>($"Gage_{i}").IsOn = AppDateTimeManager.StoryTimeKeyValue >= i;
        ShowTime(AppDateTimeManager.StoryKeyRecoveryTime);
    }

    protected override void OnCreated() => ShowTime(null);

    protected override void OnUpdate(float delta) => _timer?.Update_RealTime();

    /// <summary>If there is no time to show, the lamps use the full height.</summary>
    private void ShowTime(DateTime? due)
    {
        text_TimeValue.End = due;
        text_TimeValue.Node.Active = text_TimeValue.Left is not null;
    }
}
