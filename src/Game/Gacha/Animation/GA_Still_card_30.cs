namespace Game.Gacha;

/// <summary>The monster of the deep has a lamp, to read the menu.</summary>
public sealed class GA_Still_card_30 : GA_Still_card
{
    // Set by the template
    public Puppet skanimeMain = null!;
    public Puppet? skanimeBack;
    public Puppet? skanimeFlour;
    public Puppet? skanimeTable;
    public Node goMain = null!;
    public Node? goBack;
    public Node? goFlour;
    public Node? goTable;

    protected override string Card => "card_30";

    protected override Puppet Main => skanimeMain;

    protected override Layer[] Layers => [new(skanimeBack, "animation"), new(skanimeMain, "card_30"), new(skanimeFlour, "animation"), new(skanimeTable, "animation")];

    protected override bool Flickers => true;

    protected override void MoveLayers()
    {
        goBack?.ScaleTo(1f, 3f, Ease.InOutSine);
        goMain.ScaleTo(0.8f, 3f, Ease.InOutSine);
        goTable?.ScaleTo(0.8f, 4f);
        goTable?.MoveXTo(0f, 4f);
        goFlour?.ScaleTo(1.01f, 4f);
    }
}
