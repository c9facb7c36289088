namespace Game.Gacha;

/// <summary>小滿 reads the menu by the light that a missing board lets through.</summary>
public sealed class GA_Still_card_10 : GA_Still_card
{
    // Set by the template
    public Puppet skanimeMain = null!;
    public Puppet? skanimeBg;
    public Puppet? skanimeFront;
    public Node? goBg;
    public Node goChara = null!;

    protected override string Card => "card_10";

    protected override Puppet Main => skanimeMain;

    protected override Layer[] Layers => [new(skanimeBg, "confetti_small"), new(skanimeMain, "card_10_5"), new(skanimeFront, "card_10_4")];

    protected override Color OpeningColor => Color.Black;

    protected override float OpeningSeconds => 1f;

    protected override float WordAfter => 2.5f;

    protected override void MoveLayers()
    {
        goBg?.ScaleTo(1f, 3.3f, Ease.InOutSine);
        goChara.ScaleTo(1.01f, 3.3f, Ease.InOutSine);
        goChara.MoveXTo(0f, 3.3f, Ease.InOutSine);
    }
}
