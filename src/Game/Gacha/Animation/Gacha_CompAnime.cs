using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Gacha;

/// <summary>
/// The animation of a card that becomes complete: the last piece glows and bursts, the seams disappear, and the picture fills the screen. A card of the highest
/// rarity then starts to move. A tap ends the animation.
/// </summary>
public sealed class Gacha_CompAnime : ExtendedBehaviour<SceneBaseManager>
{
    public const string Tag = "gachaComp";

    private const float PiecesSeconds = 1.2f;

    /// <summary>How much further apart the pieces are at the start.</summary>
    private const float Spread = 1.25f;

    private static readonly Vector2 BesideTheCard = new(1300f, -700f);

    // Set by the template
    public Node imgBase = null!;
    public PieceGrid goPieces = null!;
    public List<Image> imgWhiteFades = [];

    private Gacha_Anime _draw = null!;
    private Node? _cardInfo;
    private Node? _effect;
    private Node? _movingCard;
    private Template? _movingCardTemplate;

    /// <summary>The current animation, for the moving picture and the effects on it; null outside a draw.</summary>
    public static Gacha_CompAnime? Current => Tree.Tagged(Tag)?.Get<Gacha_CompAnime>();

    private Node? goPanelUI => SceneManager.SceneObject.Panel_UIFront;

    /// <summary>For cards that have a moving picture.</summary>
    public void setBaseSpineObj(string card) => _movingCardTemplate = GachaAnimContent.Template($"SSRSpine/{card}");

    public void setBaseImg(string card) => imgBase.Part<Image>("Picture").Sprite = CardPictures.Card(card);

    /// <summary>Starts the animation, with the piece that was missing.</summary>
    public void setPieceImg(ClassGacha_CardPiece last)
    {
        compCardInfoSet(last.Name.Replace(ClassGacha_CardPiece.NameEnding, "", StringComparison.Ordinal), last.Rarity);
        string card = CardPictures.CardOf(last.ID);
        string caption = _draw.GC_SM_Gacha?.Cards.FirstOrDefault(row => row.ID == card)?.Caption ?? "";
        _cardInfo?.Part<Text>("base/Caption").Value = caption.Replace("。", "。\n", StringComparison.Ordinal).TrimEnd();
        Run(screenObj(goPieces.Places[CardPictures.NumberOf(last.ID) - 1], card));
    }

    /// <summary>Shows the word for "complete". A moving picture calls this itself when it is ready.</summary>
    public void completeEffectPlay() => _effect = goPanelUI.AddChild(GachaAnimContent.Template("CompEffect"));

    /// <summary>Runs a glint over the picture and shows its name; then a tap continues.</summary>
    public void baseImgKiraEffect() => Run(sc_UpdateBaseImgKira());

    /// <summary>Called when the player closes the moving picture.</summary>
    public void destroySpineObj() => endCompAnim();

    public void endCompAnim()
    {
        _draw.Disarm();
        _draw.screenStill();
    }

    /// <summary>Removes what covers the picture.</summary>
    internal void TakeDown()
    {
        StopRoutines();
        foreach (Node? made in (ReadOnlySpan<Node?>)[_cardInfo, _effect, _movingCard])
            UITools.Destroy(made);
    }

    protected override void OnCreated() => _draw = Node.GetAbove<Gacha_Anime>()!;

    protected override void OnStart() => _draw.removeObjInSkip();

    protected override void OnDestroyed() => TakeDown();

    private void compCardInfoSet(string name, int rarity)
    {
        _cardInfo = goPanelUI.AddChild(GachaAnimContent.Template("CompCardInfo"));
        if (_cardInfo is not { } info)
            return;
        info.Stretch();
        info.Part<Text>("base/Name").Value = SM_Gacha.CardNameConversion(name, 28, 52);
        for (int i = 0; i <= RarityLook.SSR; i++)
            info.Part($"base/RareStar/{i}").Active = i <= rarity;
    }

    /// <summary>Brings the pieces together; the last one comes from the side.</summary>
    private IEnumerator screenObj(Node slot, string card)
    {
        for (int i = 0; i < goPieces.Places.Count; i++)
        {
            Node place = goPieces.Places[i];
            place.Part<Image>("Img").Sprite = CardPictures.Piece(CardPictures.PieceId(card, i + 1));
            if (place != slot)
                MoveIn(place, place.AnchoredPosition * Spread, 6f, delay: 0f);
        }
        slot.Index = CardPictures.PieceCount - 1;
        MoveIn(slot, BesideTheCard, 40f, delay: 0.5f);
        Node.Fade(0f, 1f, 0.8f);
        yield return imgBase.MoveXTo(0f, PiecesSeconds, Ease.OutQuint);
        yield return Waits.Seconds(0.4f);
        yield return whitePiece(slot);
    }

    private IEnumerator whitePiece(Node slot)
    {
        Image piece = slot.Part<Image>("Img");
        yield return Tween.To(piece.Node, () => piece.White, white => piece.White = white, 1f, 0.18f, Ease.Linear);
        slot.Part("flame").Active = false;
        imgBase.Part("get_cards/Ground").Active = false;
        yield return sc_afterWhiteAnim(slot);
    }

    private IEnumerator sc_afterWhiteAnim(Node slot)
    {
        yield return Waits.Seconds(0.3f);
        Image piece = slot.Part<Image>("Img");
        piece.Node.ScaleTo(1.3f, 0.5f);
        piece.FadeTo(0f, 0.5f);
        slot.AddChild(GachaAnimContent.Template("Effect_star"));
        AudioExtentions.Play("ui/gacha4");
        yield return whiteStillWhiteFadeInOut();
    }

    /// <summary>Removes the seams behind a white flash.</summary>
    private IEnumerator whiteStillWhiteFadeInOut()
    {
        yield return Waits.Seconds(1f);
        imgWhiteFades[0].FadeTo(1f, 0.4f);
        imgWhiteFades[1].FadeTo(0.5f, 0.8f);
        yield return Waits.Seconds(0.8f);
        imgBase.Part("get_cards").Active = false;
        foreach (Image white in imgWhiteFades)
            white.FadeTo(0f, 0.8f);
        if (_movingCardTemplate is null)
            completeEffectPlay();
        else
            _movingCard = goPanelUI.AddChild(_movingCardTemplate);
    }

    /// <summary>Moves a piece to its position, from another place and slightly rotated.</summary>
    private static void MoveIn(Node place, Vector2 from, float degrees, float delay)
    {
        place.MoveTo(place.AnchoredPosition, PiecesSeconds, Ease.InOutQuint).From(from).Delay(delay);
        place.TurnTo(0f, PiecesSeconds, Ease.InOutQuint).From((World.Current.Chance.NextSingle() - 0.5f) * 2f * degrees).Delay(delay);
    }

    private IEnumerator sc_UpdateBaseImgKira()
    {
        screenSkipBtn();
        screenCompCardInfo();
        Shine shine = imgBase.Get<Shine>()!;
        yield return Tween.To(imgBase, () => shine.Place, place => shine.Place = place, 1f, 0.35f, Ease.Linear).From(0f);
        yield return Waits.Seconds(0.5f);
        _draw.Arm(endCompAnim);
        _draw.goTapScreenCommon.Active = true;
    }

    private void screenCompCardInfo()
    {
        if (_cardInfo is not { } info)
            return;
        info.Index = info.Parent!.Children.Count - 1;               // also in front of a moving picture
        info.Part("base").MoveXTo(-257f, 0.3f, Ease.OutCubic);
    }

    /// <summary>Only shown if there can be more than one completed card.</summary>
    private void screenSkipBtn()
    {
        if (_draw.goBtnSkip is not { } skip)
            return;
        bool isShown = _draw.IsgachaMulti || _draw.compStillList.Count > 1;
        if (isShown && !skip.Node.Active)
            skip.Clicked += _draw.skipAnimation;
        skip.Interactable = isShown;
        skip.Node.Active = isShown;
    }
}
