using System.Collections;
using System.Numerics;
using Game.Ui;

namespace Game.Gacha;

public sealed partial class Gacha_Anime
{
    private const float fCardScaleSpan = 0.48f;

    /// <summary>Time for three stars to fall into place behind a curtain.</summary>
    private const float RareSeconds = 0.71f;

    /// <summary>The part of a name up to this character is its title.</summary>
    private const char EndOfTitle = '】';

    private static readonly float[] RareStarDelays = [0.29f, 0.17f, 0.05f];

    // Set by the template
    public Node goCardOne = null!;
    public Node goCardInfo = null!;
    public Text uitCardName = null!;
    public Text uitCardName2 = null!;
    public Node goNewMark = null!;
    public List<Node> goStars = [];
    public List<Node> goWhiteStars = [];
    public List<Graphic> goLights = [];
    public Node goSSR_Anim = null!;
    public Node goTapScreenSSR = null!;
    public Node goPsSSR = null!;
    public Node goParticles = null!;
    public Curve curveCard = null!;
    public Curve curveCurtain = null!;

    private int _singleCards = 1;
    private bool _isCurtainDown;

    private Node Curtain => goSSR_Anim.Part(Screen.IsTablet ? "curtain_iPad" : "curtain");

    private Node CardImg => goCardOne.Part("CardImg");

    private Node CardMask => CardImg.Part("CardBaseImg_mask");

    private Node CardWhite => CardImg.Part("CardImgWhite");

    /// <summary>High screens use another curtain.</summary>
    protected override void OnScreenChanged()
    {
        if (!_isCurtainDown)
            return;
        foreach (Node curtain in goSSR_Anim.Children)
            curtain.Active = curtain == Curtain;
        Curtain.AnchoredPosition = new Vector2(0f, -82f);
    }

    /// <summary>Waits for fades to end, and then lets the next tap continue: to the next piece, or to the end.</summary>
    private IEnumerator tapActive()
    {
        while (_isFading)
            yield return Waits.Seconds(0.5f);
        bool hasNext = IsgachaMulti ? _revealed < PiecesOfTenDraw : _singleCards++ == 1;
        Arm(() => Run(hasNext ? Reveal(CardPieces![_revealed]) : CloseCards()));
        goTapScreenCommon.Active = true;
    }

    private IEnumerator Reveal(ClassGacha_CardPiece piece)
    {
        AudioExtentions.Play("ui/gacha2");
        Wait(1.3f, () => AudioExtentions.Stop("ui/gacha2", 0.5f));
        Disarm();
        yield return FadeOut(Color.White, 1f);
        RarityLook look = RarityLook.Of(piece.Rarity);
        SetCard(piece, look);
        FadeIn(Color.White, 1f);
        yield return piece.Rarity == RarityLook.SSR ? LetDownCurtain(piece, look) : ScaleUpCard(piece, look);
    }

    /// <summary>Prepares the screen for a card.</summary>
    private void SetCard(ClassGacha_CardPiece piece, RarityLook look)
    {
        HideEnvelope();
        foreach (Graphic light in goLights)
            light.Color = look.Light.WithAlpha(light.Alpha);
        goCardOne.Active = true;
        goCardOne.GetOrAdd<Group>().Alpha = 1f;
        CardImg.Scale = new Vector2(1.5f);
        SetBack(CardMask, look);
        CardMask.Part("Line").Active = false;
        foreach (Node hidden in (ReadOnlySpan<Node>)[CardWhite, goParticles, goPsSSR, goSSR_Anim, goTapScreenSSR])
            hidden.Active = false;
        for (int i = 0; i < goStars.Count; i++)
        {
            goStars[i].Active = i <= piece.Rarity;
            goStars[i].Scale = new Vector2(2f);
            goWhiteStars[i].Active = false;
        }
        int title = piece.Name.IndexOf(EndOfTitle) + 1;
        uitCardName.Value = piece.Name[..title];
        uitCardName2.Value = piece.Name[title..];
        goCardInfo.Active = true;
        goNewMark.Active = !piece.IsObtained;
        goNewMark.Scale = new Vector2(1.5f);
        goNewMark.ScaleTo(1f, fCardScaleSpan).Ease(curveCard);
    }

    private IEnumerator ScaleUpCard(ClassGacha_CardPiece piece, RarityLook look)
    {
        for (int i = 0; i <= piece.Rarity; i++)
            goStars[i].ScaleTo(1f, fCardScaleSpan).Ease(curveCard).Delay(0.1f * (piece.Rarity - i));
        Tween card = CardImg.ScaleTo(1f, fCardScaleSpan).Ease(curveCard);
        Wait(0.3f, FlashWhite);
        yield return card;
        yield return ShowPiece(piece, look, 0.04f);
    }

    /// <summary>Pieces with three stars are hidden by a curtain, which the player has to raise.</summary>
    private IEnumerator LetDownCurtain(ClassGacha_CardPiece piece, RarityLook look)
    {
        _isCurtainDown = true;
        OnScreenChanged();
        goSSR_Anim.Active = true;
        goCardInfo.Active = false;
        goTapScreenSSR.Active = true;
        goTapScreenSSR.GetOrAdd<Group>().Alpha = 1f;
        goTapScreenSSR.Scale = new Vector2(2f);
        Node white = goTapScreenSSR.Part("TextImgWhite");
        white.Active = false;
        yield return goTapScreenSSR.ScaleTo(1f, 0.8f, Ease.InExpo);
        white.Active = true;
        while (_isFading)
            yield return null;
        Arm(() => Run(RaiseCurtain(piece, look)));
    }

    private IEnumerator RaiseCurtain(ClassGacha_CardPiece piece, RarityLook look)
    {
        Disarm();
        _isCurtainDown = false;
        goBtnSkip?.Interactable = false;
        Wait(0.5f, () => AudioExtentions.Play("ui/gachassr"));
        goTapScreenSSR.FadeTo(0f, 0.3f);
        Curtain.MoveYTo(Screen.IsTablet ? 2271f : 1673f, 2.5f).Ease(curveCurtain);
        yield return Waits.Seconds(0.65f);
        FadeOut(Color.White, 0.9f);
        yield return Waits.Seconds(1f);
        goCardInfo.Active = true;
        FadeIn(Color.White, 1.78f);
        yield return Waits.Seconds(0.4f);
        for (int i = 0; i < goStars.Count; i++)
            goStars[i].ScaleTo(1f, RareSeconds, Ease.InExpo).Delay(RareStarDelays[i]).OnDone(i == 0 ? ssrStarEffectPlay : null);
        yield return CardImg.ScaleTo(1f, RareSeconds, Ease.InExpo);
        yield return Waits.Seconds(0.015f);
        FlashWhite();
        yield return ShowPiece(piece, look, 0.075f);
    }

    /// <summary>Turns the card over, and accepts the next tap after a moment.</summary>
    private IEnumerator ShowPiece(ClassGacha_CardPiece piece, RarityLook look, float turnSeconds)
    {
        AudioExtentions.Play("ui/gacha3");
        Device.Current.Vibrate(look.Haptic);
        bool isRare = piece.Rarity == RarityLook.SSR;
        CardMask.Part("Line").Active = isRare;
        Wait(0.5f, () => Run(tapActive()));
        yield return Waits.Seconds(turnSeconds);
        CardMask.Part<Image>("BaseImg").Sprite = CardPictures.Piece(piece.ID);
        goPsSSR.Active = isRare;
        _revealed++;
    }

    private void FlashWhite()
    {
        Node white = CardWhite;
        white.Active = true;
        white.Scale = Vector2.One;
        white.ScaleTo(2f, 0.8f);
        white.Fade(200f / 255f, 0f, 0.8f);
        goParticles.Active = true;
    }

    public void ssrStarEffectPlay() => Wait(0.15f, () =>
    {
        foreach (Node star in goWhiteStars)
        {
            star.Active = true;
            star.Scale = Vector2.One;
            star.ScaleTo(2.5f, 0.7f, Ease.OutExpo);
            star.Fade(0.5f, 0f, 0.7f, Ease.OutExpo);
        }
    });

    private IEnumerator CloseCards()
    {
        Disarm();
        goTapScreenSSR.FadeTo(0f, 0.3f);
        yield return goCardOne.FadeTo(0f, 0.3f);
        screenStill();
    }
}
