namespace Game.Gacha;

/// <summary>Its clip plays to the end after it is complete.</summary>
public sealed class GA_Still_card_70 : GA_Still_card
{
    public Puppet skanimeCard_70 = null!;               // set by the template

    protected override string Card => "card_70";

    protected override Puppet Main => skanimeCard_70;

    protected override Layer[] Layers => [new(skanimeCard_70, "card_70", Loops: false)];

    protected override Rest WhenWhole => Rest.GoesOn;

    protected override float WordAfter => 0f;

    protected override bool Flickers => true;
}
