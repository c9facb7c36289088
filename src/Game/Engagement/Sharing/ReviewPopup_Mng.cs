using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Engagement;

/// <summary>After some chapters 小滿 holds out the visitors' book. Whoever writes into it is thanked and not asked again.</summary>
public sealed class ReviewPopup_Mng : ExtendedBehaviour
{
    /// <summary>The answer of somebody who has written.</summary>
    private const string Reviewed = "4";

    private const float FadeSeconds = 0.3f;
    private const float SmallBalloon = 0.7f;
    private const float SecondsToLeave = 3f;

    // Set by the template
    public Puppet skaReview_neko = null!;
    public Node SrOverRay = null!;
    public Node rtFukidashi = null!;
    public Group CG = null!;
    public Text uitTitle = null!;
    public Text uitBody = null!;
    public Button uibBtn_L = null!;
    public Text uitBtn_L = null!;
    public Button uibBtn_R = null!;
    public Text uitBtn_R = null!;
    public Curve animC = null!;

    private bool _isAway;
    private bool _isClosing;

    /// <summary>The card that goes on when this is over.</summary>
    public chapter_clear? chap { get; set; }

    public bool IsReviewChoiceOK { get; private set; }

    public static bool IsWanted => PPManager.GetString(PPKey.string_Game_Review) != Reviewed;

    /// <summary>How often somebody has put it off; who has never answered is asked as if for the first time.</summary>
    internal static string PutOff(string answer) => answer switch
    {
        "0" => "1",
        "1" => "2",
        "2" => "3",
        _ => answer,
    };

    [FromContent]
    public void BtnAction(bool isReview)
    {
        if (IsReviewChoiceOK)
        {
            BtnAction_ReviewAfter();
            return;
        }
        CG.Interactable = false;
        if (isReview)
            Review();
        else
            Run(Decline());
    }

    public void BtnAction_ReviewAfter()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        Run(Close());
    }

    protected override void OnStart()
    {
        CamEfMng.instance?.VignetteOff(CamEfMng.enumTgLay.UI, false, 0f, 0f, 0f);
        Say("Review_Title", "Review_Body", "btn_atode2");
        uitBtn_R.Value = GlobalText.Get_Common("btn_review");
        (CG.Alpha, CG.Interactable) = (0f, false);
        SrOverRay.Fade(0f, 1f, FadeSeconds, Ease.Linear);
        Run(Enter());
        Wait(0.5f, ShowBalloon);
    }

    protected override void OnFocus(bool hasFocus)
    {
        if (!IsReviewChoiceOK || _isClosing)
            return;
        _isAway = !hasFocus;
        if (hasFocus)
            Thank();
        else
            skaReview_neko.Play("yes");
    }

    private IEnumerator Enter()
    {
        using IDisposable taps = Taps.Block();
        yield return Act("enter");
        skaReview_neko.Play("enter_2");
    }

    private void Review()
    {
        IsReviewChoiceOK = true;
        PPManager.SetString(PPKey.string_Game_Review, Reviewed, autoSave: true, autoSync: true);
        SocialManager.Instance?.call_ReviewURL();
        Wait(SecondsToLeave, () =>
        {
            if (!_isAway && !_isClosing && !CG.Interactable)           // the page stands beside the game, or there is no browser
                Thank();
        });
    }

    private void Thank()
    {
        skaReview_neko.Play("yes");
        Say("Review_TitleAfter", "Review_BodyAfter", "btn_close");
        uibBtn_R.Node.Active = false;
        uibBtn_L.Node.AnchoredPosition = uibBtn_L.Node.AnchoredPosition with { X = 0f };
        ShowBalloon();
    }

    private IEnumerator Close()
    {
        HideBalloon();
        yield return Act("yes_out");
        yield return SrOverRay.FadeTo(0f, FadeSeconds, Ease.Linear);
        yield return Waits.Seconds(0.5f);
        chap?.tapActive(true);
        Node.Destroy();
    }

    private IEnumerator Decline()
    {
        string answer = PPManager.GetString(PPKey.string_Game_Review);
        if (PutOff(answer) != answer)
            PPManager.SetString(PPKey.string_Game_Review, PutOff(answer), autoSave: true, autoSync: true);
        HideBalloon();
        yield return Act("no");
        yield return Act("no_out");
        SceneLoadManager.Instance?.LoadScene(SceneName.StorySelect, 0.5f);
    }

    private void Say(string title, string body, string left)
    {
        uitTitle.Value = GlobalText.Get_Common(title);
        uitBody.Value = GlobalText.Get_Common(body);
        uitBtn_L.Value = GlobalText.Get_Common(left);
    }

    /// <summary>It is there or it is not: a paper balloon does not turn to glass.</summary>
    private void ShowBalloon()
    {
        (CG.Alpha, CG.Interactable) = (1f, true);
        rtFukidashi.Scale = new Vector2(SmallBalloon);
        rtFukidashi.ScaleTo(1f, FadeSeconds).Ease(animC);
    }

    private void HideBalloon()
    {
        CG.Interactable = false;
        rtFukidashi.ScaleTo(SmallBalloon, FadeSeconds);
        Wait(FadeSeconds / 2f, () => CG.Alpha = 0f);
    }

    /// <summary>Plays a clip to its end, or until another takes its place.</summary>
    private IWait Act(string clip)
    {
        PuppetEntry? act = skaReview_neko.Play(clip, loops: false);
        return Waits.Until(() => act is not { IsComplete: false, IsOver: false });
    }
}
