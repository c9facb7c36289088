using System.Collections;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Gacha;

/// <summary>
/// The animation of a draw: an envelope comes down and shakes until it is opened, cards fly out, each tap reveals one piece, and then the cards that it has
/// completed are shown. The draw itself was saved before, so skipping the animation loses nothing.
/// </summary>
public sealed partial class Gacha_Anime : ExtendedBehaviour<SceneBaseManager>
{
    private const string Music = "bgm/gacha_bgm";
    private const int PiecesOfTenDraw = 10;
    private const float MusicFadeSeconds = 0.5f;
    private const float EndSeconds = 0.3f;

    // Set by the template
    public UIButton btnScreenTap = null!;
    public Node goTapScreenCommon = null!;
    public Image sprFadeObj = null!;
    public List<Node> goBackGrounds = [];               // one behind the envelope, one behind the cards
    public Node goCompCardParent = null!;

    private int _revealed;
    private bool _isFading;
    private bool _isArmed;
    private Node? _skip;
    private Node? _completion;
    private Tween? _fade;

    /// <summary>The drawn pieces. Ten are shown as a ten-draw; of any other number only the first one is shown.</summary>
    public ClassGacha_CardPiece[]? CardPieces { get; set; }

    /// <summary>Indices of the pieces that completed a card. The first one is being shown, or is next.</summary>
    public List<int> compStillList { get; } = [];

    public UIButton? goBtnSkip { get; private set; }

    public SM_Gacha? GC_SM_Gacha => SceneManager as SM_Gacha;

    public bool IsgachaMulti => CardPieces is { Length: PiecesOfTenDraw };

    public void SetCardData(ClassGacha_CardPiece[] pieces) => CardPieces = pieces;

    public void GachaAnime_InitStart()
    {
        if (CardPieces is not { Length: > 0 } pieces)
            return;
        btnScreenTap.Interactable = false;
        compStillList.AddRange(Enumerable.Range(0, pieces.Length).Where(i => pieces[i].IsLastPiece));
        SetBacks(pieces);
        FadeIn(Color.Black, 0.5f);
        Run(LetDownEnvelope());
    }

    /// <summary>Shows the next completed card. After the last one the animation ends; what is seen then stays until the screen is dark.</summary>
    public void screenStill()
    {
        if (_completion.Exists())
        {
            _completion.Get<Gacha_CompAnime>()!.TakeDown();
            compStillList.RemoveAt(0);
        }
        while (compStillList.Count > 0)
        {
            UITools.Destroy(_completion);               // the last one stays until the screen is dark
            _completion = goCompCardParent.AddChild(GachaAnimContent.Template("compCard"));
            if (_completion?.Get<Gacha_CompAnime>() is { } completion)
            {
                ClearForCompletion();
                ClassGacha_CardPiece last = CardPieces![compStillList[0]];
                string card = CardPictures.CardOf(last.ID);
                if (last.Rarity == RarityLook.SSR)
                    completion.setBaseSpineObj(card);
                completion.setBaseImg(card);
                completion.setPieceImg(last);
                return;
            }
            compStillList.RemoveAt(0);                  // its picture could not be loaded
        }
        Run(End());
    }

    /// <summary>Skips to the completed cards, or to the next one of them.</summary>
    public void skipAnimation()
    {
        PlaySound("button");
        StopRoutines();
        Disarm();
        removeObjInSkip();
        screenStill();
    }

    public void removeObjInSkip()
    {
        if (goBtnSkip is null)
            return;
        goBtnSkip.RemoveAllListeners();
        goBtnSkip.Interactable = false;
        goBtnSkip.Node.Active = false;
    }

    protected override void OnStart()
    {
        AudioExtentions.Play(Music);
        _skip = SceneManager.SceneObject.Panel_UIFront.AddChild(GachaAnimContent.Template("Skip"));
        if (_skip is null)
            return;
        _skip.Stretch();
        goBtnSkip = _skip.Part<UIButton>("Btn_Skip");
        goBtnSkip.Node.Active = false;
    }

    protected override void OnDestroyed() => UITools.Destroy(_skip);

    /// <summary>Removes everything that would cover a completed card.</summary>
    private void ClearForCompletion()
    {
        HideEnvelope();
        goCardOne.Active = false;
        goCardInfo.Active = false;
        goSSR_Anim.Active = false;
    }

    /// <summary>Sets the action for the next tap anywhere.</summary>
    internal void Arm(Action tapped)
    {
        _isArmed = true;
        btnScreenTap.SetListener(tapped);
        btnScreenTap.Interactable = true;
    }

    internal void Disarm()
    {
        _isArmed = false;
        btnScreenTap.RemoveAllListeners();
        btnScreenTap.Interactable = false;
        goTapScreenCommon.Active = false;
    }

    private Tween FadeIn(Color color, float seconds) => Fade(color, 1f, 0f, seconds);

    private Tween FadeOut(Color color, float seconds) => Fade(color, 0f, 1f, seconds);

    /// <summary>Fades the screen. Taps and skipping are blocked meanwhile.</summary>
    private Tween Fade(Color color, float from, float to, float seconds)
    {
        _fade?.Kill();
        _isFading = true;
        btnScreenTap.Interactable = false;
        goBtnSkip?.Interactable = false;
        sprFadeObj.Color = color.WithAlpha(from);
        sprFadeObj.Node.Active = true;
        return _fade = sprFadeObj.FadeTo(to, seconds, Ease.Linear).OnDone(() =>
        {
            _isFading = false;
            btnScreenTap.Interactable = _isArmed;
            goBtnSkip?.Interactable = to == 0f;
        });
    }

    private IEnumerator End()
    {
        GC_PopupController.PopupOverlayEnable(true);
        yield return FadeOut(Color.Black, EndSeconds);
        AudioExtentions.Stop(Music, MusicFadeSeconds);
        GC_SM_Gacha?.EndGachaAnimation();
        Node cover = sprFadeObj.Node;
        cover.Parent = Node.Parent;                     // the scene fades in
        cover.FadeTo(0f, EndSeconds).OnDone(cover.Destroy);
        Node.Destroy();
    }
}
