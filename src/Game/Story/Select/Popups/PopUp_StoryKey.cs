using System.Globalization;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows the player's keys, spends one, and starts the stage.</summary>
public sealed class PopUp_StoryKey : StorySelectBase
{
    private const float Seconds = 1f;
    private const float Height = 30f;

    // Set by the template
    public List<Node> keyList = [];
    public Node stageselect_keyAmount = null!;
    public Text text_keyNum = null!;
    public Text text_keyNum_Effect = null!;
    public Node text_kira_Effect = null!;
    public Node text_circle_Effect = null!;
    public Text Text_StageName = null!;

    private json_StoryKey _keys = new();

    /// <summary>The player had a time key when the popup opened.</summary>
    private bool HasTimeKey => _keys.TimeKey > 0;

    public void InitSetting(string stage, string prefix)
    {
        _keys = StoryKeyManager.GetStoryKey;
        Text_StageName.Value = prefix + SM_StorySelect.TitleOf(stage);
        SetImageAndText();
    }

    public void SetImageAndText()
    {
        for (int i = 0; i < keyList.Count; i++)
        {
            On(i).Alpha = i < _keys.TimeKey ? 1f : 0f;
            Effect(i).Alpha = 0f;
        }
        text_keyNum.Value = text_keyNum_Effect.Value = Stock(_keys.Stock);
        text_keyNum_Effect.Alpha = 0f;
        stageselect_keyAmount.Active = !HasTimeKey;
        stageselect_keyAmount.Part<Text>("Text_keyCurrent").Value = _keys.Stock.ToString(CultureInfo.InvariantCulture);
        stageselect_keyAmount.Part<Text>("Text_KeyAfter").Value = (_keys.Stock - 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Spends a key and unlocks the stage for good: the server cannot take it back. Another popup may have replaced this one meanwhile.</summary>
    public void UseKey(string stage, DateTime now)
    {
        TicketKind kind = this switch
        {
            { HasTimeKey: true } => TicketKind.TimeTicket,
            { _keys.StockFree: > 0 } => TicketKind.FreeTicket,
            _ => TicketKind.PurchaseTicket,
        };
        ShowConnectingView(show: false, blurOnePlay: false);
        AudioExtentions.Play("ui/key");
        PPManager.TogetherForGood(() =>
        {
            Spend(kind, now);
            Progress.SetStoryNormalStageRelease(stage, StageReleaseLevel.Opened, sync: true);
        });
        if (AWS_APIManager.AWS_APIManagerInstance is { } backend)
            Background.Run(backend.CreateTicketUseHistory(1, kind, null));
        AppScene.HeaderMng?.RefreshHeader_StoryKey();
        Device.Current.Vibrate(Haptic.Selection);
        if (!this.Exists())
            SM_StorySelect.StartNormalStory(stage);
        else if (HasTimeKey)
            UseKey_Animation(stage);
        else
            UseNumKey_Animation(stage);
    }

    /// <summary>The last time key goes out.</summary>
    public void UseKey_Animation(string stage)
    {
        int last = _keys.TimeKey - 1;
        Image effect = Effect(last);
        effect.Alpha = 1f;
        effect.Node.Find("Particle_KiraStar_Key")?.Active = true;
        effect.Node.Find("circle_particle")?.Active = true;
        new Sequence(Node)
            .Append(On(last).FadeTo(0f, Seconds, Ease.OutCubic))
            .Join(effect.FadeTo(0f, Seconds, Ease.OutCubic))
            .Join(effect.Node.ScaleTo(1.5f, Seconds, Ease.OutCubic))
            .OnDone(() => End(stage));
    }

    /// <summary>One key leaves the stock and flies up.</summary>
    public void UseNumKey_Animation(string stage)
    {
        text_kira_Effect.Active = text_circle_Effect.Active = true;
        text_keyNum_Effect.Alpha = 0.5f;
        text_keyNum.Value = Stock(_keys.Stock - 1);
        new Sequence(Node)
            .Append(text_keyNum_Effect.Node.MoveYTo(Height, Seconds))
            .Join(text_keyNum_Effect.FadeTo(0f, Seconds))
            .OnDone(() => End(stage));
    }

    private static string Stock(int keys) => $"+{keys}";

    private void End(string stage)
    {
        SM_StorySelect.StartNormalStory(stage);
        AppScene.HeaderMng?.RefreshHeader_StoryKey();
    }

    private static void Spend(TicketKind kind, DateTime now)
    {
        if (kind == TicketKind.TimeTicket)
            StoryKeyManager.StoryKeyUpdate_Time(now, -1, report: true);
        else if (kind == TicketKind.FreeTicket)
            StoryKeyManager.StoryKeyUpdate_Free(-1, sync: true);
        else
            StoryKeyManager.StoryKeyUpdate_Purchase(-1, report: true);
    }

    private Image On(int index) => keyList[index].Part<Image>("stageselect_key_On");

    private Image Effect(int index) => keyList[index].Part<Image>("stageselect_key_Effect");
}
