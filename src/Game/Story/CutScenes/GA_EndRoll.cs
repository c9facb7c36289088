using System.Collections;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The film after the last stage: the names of all who took part scroll past beside a long strip of paper, in time with the river waltz. The strip ends at a
/// table with everybody, and nobody is missing.
/// </summary>
public sealed class GA_EndRoll : CuedScene
{
    private const float DarkSeconds = 2f;
    private const float FadeSeconds = 4f;
    private const float StaySeconds = 3f;
    private const float DuskSeconds = 2f;
    private const float FrameHeight = 72f;
    private const char Gap = '　';

    // Set by the template
    public Text staffNameText = null!;
    public Node trnScrollSet = null!;
    public Node trnLeftMoveSet = null!;
    public Curve moveAnimCurve = null!;
    public Node goCrew = null!;
    public Image imgDusk = null!;

    protected override string LinesSheet => "StillText_endroll";

    protected override Dictionary<string, Action> Cues => new(StringComparer.Ordinal)
    {
        ["bgm"] = () =>
        {
            PlayMusic("bgm/endroll");
            trnScrollSet.MoveYTo(22154f, 183f, Ease.Linear);
            trnLeftMoveSet.MoveXTo(-675.5f, 105.5f).Ease(moveAnimCurve);
        },
        ["dusk"] = () => imgDusk.FadeTo(1f, DuskSeconds).OnDone(() => goCrew.Active = false),     // so many people would cover the evening
        ["evening"] = () => imgDusk.FadeTo(0f, DuskSeconds),
        ["end"] = () => FadeOut(2f),
    };

    public override void startAnimation()
    {
        Run(Roll());
        Device.Current.KeepAwake(this, true);           // the player touches nothing for three minutes
        this.EndWith(() => Device.Current.KeepAwake(this, false));
    }

    /// <summary>The person at the end of the table shows her face only to players who have seen it in the water.</summary>
    public static void skinChange(Puppet puppet) =>
        puppet.Skin = StageDataManager.Instance?.GetStatusOfStage("shuttle_7") == enumStageStatus.Clear ? "hisane_on" : "hisane_off";

    protected override void OnStart()
    {
        base.OnStart();
        imgDusk.Alpha = 0f;
        OnScreenChanged();
    }

    /// <summary>The strips of the film reach the picture, which is as wide as the screen.</summary>
    protected override void OnScreenChanged()
    {
        float free = MathF.Max(FrameHeight, (Screen.Size.Y - Screen.PhoneHeight * Screen.Size.X / Screen.FullWidth) / 2f);
        foreach (string edge in (ReadOnlySpan<string>)["Top", "Bottom"])
        {
            if (ScreenBox?.Find(edge) is { } strip)
                strip.SizeDelta = strip.SizeDelta with { Y = free };
        }
    }

    protected override void EndAnimation()
    {
        AudioExtentions.Stop("bgm/endroll", 0f);
        HandBack();
    }

    private IEnumerator Roll()
    {
        yield return Waits.Seconds(DarkSeconds);
        staffNameText.Value = InColumns(LineOf("Staff"));
        skinChange(skanime);
        FadeIn(FadeSeconds);
        yield return Waits.Seconds(FadeSeconds);
        Play("animation")?.Completed += _ => FinishAfter(StaySeconds);
    }

    /// <summary>Aligns each line: the work ends where the name begins.</summary>
    private static string InColumns(string staff)
    {
        string[][] lines = [.. staff.Split('\n').Select(line => line.Split(Gap, 2))];
        int[] widths = [.. Enumerable.Range(0, 2).Select(column => lines.Where(line => line.Length == 2).Select(line => line[column].Length).DefaultIfEmpty().Max())];
        return string.Join('\n', lines.Select(line => line is [var work, var name]
            ? $"<color=#FFC764>{work.PadLeft(widths[0], Gap)}</color>{Gap}{name.PadRight(widths[1], Gap)}"
            : line[0]));
    }
}
