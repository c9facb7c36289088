using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>Shows the four lamps: one of them is turned away, turned back, or stays as it is. Then the popup closes by itself.</summary>
public sealed class DOTw_StoryEndFlag : ExtendedBehaviour
{
    private const float FadeSeconds = 0.2f;
    private const float GlowSeconds = 0.8f;
    private const float TurnSeconds = 1f;
    private const float StaySeconds = 1f;
    private const float AwaySize = 1.6f;

    // Set by the template
    public Image ImageStarON1 = null!;
    public Image ImageStarON2 = null!;
    public Image ImageStarON3 = null!;
    public Image ImageStarON4 = null!;
    public List<Node> off_white_List = [];
    public Node ChapterTitle_Chapter4 = null!;
    public Node Text_Lock_Chapter4 = null!;

    /// <summary>Called when the lamps have faded out.</summary>
    public event Action? PopupCloseEvent;

    private Image[] Stars => [ImageStarON1, ImageStarON2, ImageStarON3, ImageStarON4];

    public void UpdateData()
    {
        StageDataManager progress = StageDataManager.Instance!;
        foreach ((Image star, string flag) in Stars.Zip(json_StoryEndFlag.Names))
            star.Alpha = progress.GetEndFlagStatus(flag) ? 1f : 0f;
        ShowTitle(progress.KnowsOfTurnedLamps);
    }

    /// <param name="IsStatus">Whether she has turned this lamp away. It moves only if that differs from her last choice.</param>
    public void PlayAnimation_EndFlag(string flag, bool IsStatus)
    {
        UpdateData();
        int lamp = Array.IndexOf(json_StoryEndFlag.Names, flag);
        string key = $"string_{flag}";
        string before = PPManager.GetString(key);
        bool isNew = IsStatus ? before != "yes" : PPManager.HasKey(key) && before != "no";
        Node.FadeTo(1f, FadeSeconds);
        if (isNew)
            Turn(Stars[lamp], flag, IsStatus);
        else
            Glow(IsStatus ? Stars[lamp].Node.Part("on_white") : off_white_List[lamp]);
    }

    private void Turn(Image star, string flag, bool isAway)
    {
        if (flag == json_StoryEndFlag.Names[0])
            ShowTitle(true);
        (float size, float alpha) = isAway ? (AwaySize, 0f) : (1f, 1f);
        star.Node.Scale = new(size);
        star.Alpha = alpha;
        star.Node.ScaleTo(isAway ? 1f : AwaySize, TurnSeconds, Ease.InQuint).Delay(FadeSeconds);
        star.FadeTo(1f - alpha, TurnSeconds, Ease.InQuint).Delay(FadeSeconds).OnDone(() =>
        {
            if (isAway)
                AudioExtentions.Play("ui/coinget");
            Wait(StaySeconds, Close);
        });
        if (!isAway)
            Wait(FadeSeconds + 0.1f, () => PlaySound("cancel"));
    }

    private void Glow(Node light)
    {
        light.Active = true;
        light.Scale = new(0.6f);
        light.ScaleTo(1f, GlowSeconds).Delay(FadeSeconds);
        light.Get<Image>()!.FadeTo(0f, GlowSeconds, Ease.InQuad).Delay(FadeSeconds).OnDone(() => Wait(StaySeconds, Close));
    }

    private void Close() => Node.FadeTo(0f, FadeSeconds).OnDone(() => PopupCloseEvent?.Invoke());

    private void ShowTitle(bool isKnown)
    {
        ChapterTitle_Chapter4.Active = isKnown;
        Text_Lock_Chapter4.Active = !isKnown;
    }
}
