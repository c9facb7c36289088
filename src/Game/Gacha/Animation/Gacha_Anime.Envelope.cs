using System.Collections;
using System.Numerics;
using Game.Ui;

namespace Game.Gacha;

public sealed partial class Gacha_Anime
{
    private const float FlightSeconds = 0.4f;

    private static readonly Vector2 EnvelopePlace = new(0f, -665f);
    private static readonly Vector2 OpenEnvelopePlace = new(0f, -697f);

    /// <summary>Final positions of the cards, from the upper left corner of their table.</summary>
    private static readonly Vector2[] PlacesOfTen =
    [
        new(232f, -128.5f), new(756.1f, -128.5f), new(1280.2f, -128.5f), new(1804.3f, -128.5f), new(2328.4f, -128.5f),
        new(232f, -581.9f), new(756.1f, -581.9f), new(1280.2f, -581.9f), new(1804.3f, -581.9f), new(2328.4f, -581.9f),
    ];

    private static readonly Vector2 PlaceOfOne = new(1284f, -260f);

    // Set by the template
    public Node goMailAll = null!;
    public Node goMailFlap = null!;
    public Node goMailClosed = null!;
    public Node goMailOpen = null!;
    public Node goText_OpenMailParent = null!;
    public Node goText_OpenMailWhite = null!;
    public Node goHand = null!;
    public Node goMultiCards = null!;
    public Particles psMail = null!;
    public Curve curveShake = null!;
    public Curve curveMailHeight = null!;
    public Curve curveMailWidth = null!;
    public Curve curveFlight = null!;

    private Tween[] _waiting = [];

    private void SetBacks(ClassGacha_CardPiece[] pieces)
    {
        for (int i = 0; i < goMultiCards.Children.Count; i++)
        {
            Node card = goMultiCards.Children[i];
            card.Active = i == 0 || IsgachaMulti;
            if (card.Active)
                SetBack(card.Part("mask"), RarityLook.Of(pieces[i].Rarity));
        }
    }

    private static void SetBack(Node mask, RarityLook look)
    {
        mask.Part<Image>("BaseImg").Sprite = GachaAnimContent.Picture(look.Back);
        mask.Part("Line").Active = look.HasGlint;
    }

    private IEnumerator LetDownEnvelope()
    {
        yield return goMailAll.MoveTo(EnvelopePlace, 0.5f, Ease.OutQuart).Delay(0.5f);
        goHand.Active = true;
        goText_OpenMailParent.Active = true;
        _waiting = [Shake(), Point(), Invite()];
        Arm(() => Run(OpenEnvelope()));
    }

    private Tween Shake() => new Sequence(goMailAll)
        .Interval(0.8f)
        .Append(goMailAll.TurnTo(-1f, 0.3f).Ease(curveShake))
        .Loops(Tween.Forever);

    private Tween Point() => new Sequence(goHand)
        .Interval(0.3f)
        .Append(goHand.MoveXTo(563f, 1.1f))
        .Append(goHand.ScaleTo(0.98f, 0.45f).Ease(curveShake))
        .Interval(0.3f)
        .Loops(Tween.Forever);

    private Tween Invite() => new Sequence(goText_OpenMailWhite)
        .Append(goText_OpenMailWhite.ScaleTo(new Vector2(1.6f, 1.3f), 0.7f))
        .Join(goText_OpenMailWhite.FadeTo(0f, 0.8f))
        .Interval(1f)
        .Loops(Tween.Forever);

    private IEnumerator OpenEnvelope()
    {
        PlaySound("button");
        Device.Current.Vibrate(Haptic.MediumImpact);
        Disarm();
        StopWaiting();
        goHand.FadeTo(0f, 0.3f).OnDone(goHand.Destroy);
        goMailAll.TurnTo(0f, 0.1f);
        goMailAll.MoveTo(OpenEnvelopePlace, 0.5f, Ease.Linear);
        Tween.To(goMailAll, () => goMailAll.Scale.Y, height => goMailAll.Scale = goMailAll.Scale with { Y = height }, 0.95f, 0.78f).Ease(curveMailHeight);
        Tween.To(goMailAll, () => goMailAll.Scale.X, width => goMailAll.Scale = goMailAll.Scale with { X = width }, 0.98f, 0.28f).Ease(curveMailWidth);
        goMailFlap.ScaleTo(Vector2.One, 0.07f);
        yield return Waits.Seconds(0.7f);
        goMailClosed.Active = false;
        goMailOpen.Active = true;
        goMailOpen.ScaleTo(Vector2.One, 0.15f).From(new Vector2(1f, 0f));
        psMail.Node.Active = true;
        yield return LetCardsFly();
        yield return tapActive();
    }

    private IEnumerator LetCardsFly()
    {
        AudioExtentions.Play("ui/gacha1");
        PlaySound("button");
        goMultiCards.Active = true;
        for (int i = 0; i < goMultiCards.Children.Count; i++)
        {
            Node card = goMultiCards.Children[i];
            card.MoveTo(IsgachaMulti ? PlacesOfTen[i] : PlaceOfOne, FlightSeconds).Ease(curveFlight);
            card.ScaleTo(1f, FlightSeconds).Ease(curveFlight);
            card.TurnTo(0f, FlightSeconds).Ease(curveFlight);
        }
        yield return Waits.Seconds(0.5f);
        if (goBtnSkip is { } skip)
        {
            skip.Clicked += skipAnimation;
            skip.Interactable = true;
            skip.Node.Active = true;
            skip.Node.Fade(0f, 1f, 0.5f);
        }
        yield return Waits.Seconds(0.5f);
    }

    private void StopWaiting()
    {
        goText_OpenMailParent.Active = false;
        foreach (Tween waiting in _waiting)
            waiting.Kill();
    }

    private void HideEnvelope()
    {
        StopWaiting();
        if (goHand.Exists())
            goHand.Active = false;
        goMailAll.Active = false;
        goMultiCards.Active = false;
        psMail.Node.Active = false;
        ShowCardBackground();
    }

    private void ShowCardBackground()
    {
        goBackGrounds[0].Active = false;
        goBackGrounds[1].Active = true;
    }
}
