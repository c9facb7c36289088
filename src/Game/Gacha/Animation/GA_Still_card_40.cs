namespace Game.Gacha;

/// <summary>It stands still as soon as it is complete.</summary>
public sealed class GA_Still_card_40 : GA_Still_card
{
    public Puppet skanimeCard_40 = null!;               // set by the template

    protected override string Card => "card_40";

    protected override Puppet Main => skanimeCard_40;

    protected override Layer[] Layers => [new(skanimeCard_40, "card_40", Loops: false)];

    protected override Rest WhenWhole => Rest.StopsAtOnce;

    protected override float WordAfter => 0f;
}
