namespace Game.Gacha;

/// <summary>The helmsman sleeps, and somebody steers.</summary>
public sealed class GA_Still_card_20 : GA_Still_card
{
    // Set by the template
    public Puppet skanimeMain = null!;
    public Puppet? skanimeBg;
    public Puppet? skanimeFront;
    public Node? goBg;
    public Node goMain = null!;
    public Node? goFront;

    protected override string Card => "card_20";

    protected override Puppet Main => skanimeMain;

    protected override Layer[] Layers => [new(skanimeBg, "card_20_2"), new(skanimeMain, "card_20_2")];

    protected override void MoveLayers()
    {
        goBg?.ScaleTo(1f, 1.5f, Ease.InOutSine);
        goMain.ScaleTo(1f, 2f, Ease.InOutSine);
        goFront?.ScaleTo(1f, 2.8f);
    }
}
