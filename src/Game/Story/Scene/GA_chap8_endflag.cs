using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The four lamps with the names of their nights. The first is stamped on when the panel opens, the others when the template calls for it.</summary>
public sealed partial class GA_chap8_endflag : ExtendedBehaviour<SM_StoryGame>
{
    private const string LinesTag = "storyselect";
    private const string LinesSheet = "StorySelect_chap8_endflag";
    private const float FadeSeconds = 0.5f;
    private const float SoundEarlier = 0.2f;

    private static readonly Vector2 FirstScale = new(2.5f);

    // Set by the template
    public UIText uitTitle = null!;
    public UIText uitBtn_1 = null!;
    public UIText uitBtn_2 = null!;
    public UIText uitBtn_3 = null!;
    public UIText uitBtn_4 = null!;
    public Group cgMain = null!;
    public List<Image> goStars = [];
    public Curve a_curve_go = null!;
    public float _DelayTimer = 1f;
    public float fStampSpan = 1f;

    /// <summary>Stamps a lamp onto its place.</summary>
    [FromContent]
    public void GetStampAnimation(Node star) => Run(Stamp(star.Get<Image>()!));

    protected override void OnStart()
    {
        foreach (Image star in goStars)
            star.Node.Active = false;
        cgMain.Alpha = 0f;
        TextLoaderCaches(Show, [(LinesTag, LinesSheet)]);
    }

    private void Show()
    {
        Dictionary<string, string> lines = TextLoader.LoadToDictionary(LinesTag, LinesSheet);
        foreach ((UIText text, string key) in (ReadOnlySpan<(UIText, string)>)
            [(uitTitle, "end_title"), (uitBtn_1, "end_1"), (uitBtn_2, "end_2"), (uitBtn_3, "end_3"), (uitBtn_4, "end_4")])
            text.Value = lines.GetValueOrDefault(key, "").BreakLineReplacement();
        cgMain.Node.FadeTo(1f, FadeSeconds);
        GetStampAnimation(goStars[0].Node);
    }

    private IEnumerator Stamp(Image star)
    {
        yield return Waits.Seconds(_DelayTimer);
        star.Node.Active = true;
        star.Node.ScaleTo(star.Node.Scale, fStampSpan).From(FirstScale).Ease(a_curve_go);
        star.FadeTo(star.Alpha, fStampSpan).From(0f).Ease(a_curve_go);
        yield return Waits.Seconds(fStampSpan - SoundEarlier);
        AudioExtentions.Play("ui/coinget");
    }
}
