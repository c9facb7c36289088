using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>After some chapters, 小滿 offers the visitors' book for a review. After writing one, the player is thanked and not asked again.</summary>
public sealed class ReviewPopup_Mng : ExtendedBehaviour, IBackKeyScene
{
    private const string Bundle = "gameanimation";

    /// <summary>The saved answer of a player who has written a review.</summary>
    private const string Reviewed = "4";

    private const float FadeSeconds = 0.3f;
    private const float SmallBalloon = 0.7f;
    private const float SecondsToLeave = 3f;
    private const float MixSeconds = 0.2f;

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

    public bool IsReviewChoiceOK { get; private set; }

    /// <summary>Whether this stage ends a chapter after which the player is asked, and he has not written a review yet.</summary>
    public static bool IsWantedAfter(string stage) =>
        stage is "2_20" or "6_18" or "8_25" && PPManager.GetString(PPKey.string_Game_Review) != Reviewed;

    /// <summary>Shows the book until the player has closed it. If its pictures are not available, it is skipped silently.</summary>
    public static IEnumerator Ask()
    {
        string? problem = null;
        yield return BundleDownload.Run([Bundle], null, error => problem = error);
        if (problem is not null)
            yield break;
        Node popup = GC_PopupController.ShowCustomPopup(AssetBundleLoader.Load<Template>(Bundle, "GameAnimation/review_popup/review_popup")!, playSound: false);
        yield return Waits.While(() => popup.Exists());
    }

    /// <summary>The next saved answer for "later"; a player who has never answered is asked as if for the first time.</summary>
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
            Decline();
    }

    public void BtnAction_ReviewAfter() => Close("yes_out");

    /// <summary>The back key means "later".</summary>
    bool IBackKeyScene.CloseByBackKey()
    {
        if (CG.Interactable)
            BtnAction(isReview: false);
        return true;
    }

    protected override void OnCreated() => BackKeyManager.Instance?.Cover = this;

    protected override void OnStart()
    {
        SetTexts("Review_Title", "Review_Body", "btn_atode2");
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
            ShowThanks();
        else
            skaReview_neko.Play("yes");
    }

    private IEnumerator Enter()
    {
        using IDisposable taps = Taps.Block();
        yield return Act("enter", mixSeconds: 0f);      // it begins below the screen
        skaReview_neko.Play("enter_2");
    }

    private void Review()
    {
        IsReviewChoiceOK = true;
        PPManager.SetString(PPKey.string_Game_Review, Reviewed, autoSave: true, autoSync: true);
        SocialManager.Instance?.call_ReviewURL();
        Wait(SecondsToLeave, () =>
        {
            if (!_isAway && !_isClosing && !CG.Interactable)           // the page has opened beside the game, or there is no browser
                ShowThanks();
        });
    }

    private void ShowThanks()
    {
        skaReview_neko.Play("yes");
        SetTexts("Review_TitleAfter", "Review_BodyAfter", "btn_close");
        uibBtn_R.Node.Active = false;
        uibBtn_L.Node.AnchoredPosition = uibBtn_L.Node.AnchoredPosition with { X = 0f };
        ShowBalloon();
    }

    private void Decline()
    {
        string answer = PPManager.GetString(PPKey.string_Game_Review);
        if (PutOff(answer) != answer)
            PPManager.SetString(PPKey.string_Game_Review, PutOff(answer), autoSave: true, autoSync: true);
        Close("no", "no_out");
    }

    private void Close(params string[] clips)
    {
        if (_isClosing)
            return;
        _isClosing = true;
        Run(Leave(clips));
    }

    private IEnumerator Leave(string[] clips)
    {
        HideBalloon();
        foreach (string clip in clips)
            yield return Act(clip);
        yield return SrOverRay.FadeTo(0f, FadeSeconds, Ease.Linear);
        Node? popup = Node;
        GC_PopupController.CloseCustomPopup(ref popup);
    }

    private void SetTexts(string title, string body, string left)
    {
        uitTitle.Value = GlobalText.Get_Common(title);
        uitBody.Value = GlobalText.Get_Common(body);
        uitBtn_L.Value = GlobalText.Get_Common(left);
    }

    /// <summary>Shows the balloon without a fade, because paper does not turn to glass.</summary>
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

    /// <summary>Plays a clip until it ends or is replaced.</summary>
    private IWait Act(string clip, float mixSeconds = MixSeconds)
    {
        PuppetEntry? act = skaReview_neko.Play(clip, loops: false, mixSeconds: mixSeconds);
        return Waits.Until(() => act is not { IsComplete: false, IsOver: false });
    }
}
