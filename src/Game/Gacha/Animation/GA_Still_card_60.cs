namespace Game.Gacha;

/// <summary>Its clip plays to the end after it is complete.</summary>
public sealed class GA_Still_card_60 : GA_Still_card
{
    public Puppet skanimeCard_60 = null!;               // set by the template

    protected override string Card => "card_60";

    protected override Puppet Main => skanimeCard_60;

    protected override Layer[] Layers => [new(skanimeCard_60, "card_60_3", Loops: false)];

    protected override Rest WhenWhole => Rest.GoesOn;

    protected override float WordAfter => 0f;

    protected override bool Flickers => true;
}
