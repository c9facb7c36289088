using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Engagement;

/// <summary>The ticket of a day, with its gift and a stamp if it was received.</summary>
public sealed class LoginBonusCellController : ExtendedBehaviour
{
    private const float ANIMATION_TIMER = 0.3f;
    private const float ANIMATION_DELAY_TIMER = 0.03f;
    private const float RisesBy = 20f;
    private const float StampSeconds = 0.45f;
    private const float StampFrom = 2.5f;

    // Set by the template
    public Node Body = null!;
    public Node Today = null!;
    public Node Night = null!;
    public Node Used = null!;
    public Node Light = null!;
    public Node SpriteNext = null!;
    public Image m_Stamp = null!;
    public Image m_Stamp_w = null!;
    public Image _ItemImage = null!;
    public Text Text_ItemNum = null!;
    public Text Day = null!;
    public Text Play = null!;
    public Curve curve = null!;
    public Node goParticle = null!;
    public Color InkOfDay;
    public Color InkOfPlay;

    /// <summary>Its index on the board.</summary>
    public int Index { get; set; }

    public bool isReceived
    {
        get => m_Stamp.Node.Active;
        set
        {
            m_Stamp.Node.Active = value;
            m_Stamp.Node.Scale = Vector2.One;
        }
    }

    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    public void SetData(string reward)
    {
        Present gift = Present.Of(reward);
        PresentBoxManager.SetItemImage(_ItemImage, gift.ItemID);
        Text_ItemNum.Value = $"×{gift.Count}";
    }

    /// <summary>Sets the look of a ticket: dark before its day, brown after it.</summary>
    /// <param name="daysAway">0 for today, negative for past days.</param>
    public void SetDay(int daysAway)
    {
        Night.Active = daysAway > 0;
        Today.Active = daysAway == 0;
        Used.Active = daysAway < 0;
        Light.Active = daysAway <= 0;
        isReceived = daysAway < 0;
        if (daysAway > 0)
            return;
        Day.Color = InkOfDay;
        Play.Color = InkOfPlay;
    }

    public void DoInAnimation(Action? callback = null) => Wait(Index * ANIMATION_DELAY_TIMER, () =>
    {
        Body.FadeTo(1f, ANIMATION_TIMER, Ease.InSine);
        Body.MoveYTo(Body.AnchoredPosition.Y + RisesBy, ANIMATION_TIMER, Ease.InSine).OnDone(() => callback?.Invoke());
    });

    /// <summary>Stamps the ticket, which lights up.</summary>
    public IEnumerator GetStampAnimation(float delay)
    {
        yield return Waits.Seconds(delay);
        Wait(0.38f, Flash);
        m_Stamp.Node.Active = true;
        m_Stamp.Node.Scale = new Vector2(StampFrom);
        m_Stamp.Node.ScaleTo(1f, StampSeconds).Ease(curve);
        m_Stamp.Alpha = 0f;
        m_Stamp.FadeTo(1f, StampSeconds).Ease(curve);
        yield return Waits.Seconds(0.15f);
        AudioExtentions.Play("ui/stamp");
        Device.Current.Vibrate(Haptic.LightImpact);
    }

    /// <summary>Marks it as the ticket of the next day.</summary>
    public void ShowEffectNextDay() => SpriteNext.Active = true;

    /// <summary>Starts below its position, invisible.</summary>
    protected override void OnCreated()
    {
        Body.GetOrAdd<Group>().Alpha = 0f;
        Body.AnchoredPosition -= new Vector2(0f, RisesBy);
    }

    private void Flash()
    {
        goParticle.Active = true;
        m_Stamp_w.Node.Active = true;
        m_Stamp_w.Node.ScaleTo(1.5f, 0.3f);
        m_Stamp_w.FadeTo(0f, 0.3f);
    }
}
