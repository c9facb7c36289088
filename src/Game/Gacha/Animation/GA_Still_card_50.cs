namespace Game.Gacha;

/// <summary>Its clip plays to the end after it is complete.</summary>
public sealed class GA_Still_card_50 : GA_Still_card
{
    public Puppet skanimeCard_50 = null!;               // set by the template

    protected override string Card => "card_50";

    protected override Puppet Main => skanimeCard_50;

    protected override Layer[] Layers => [new(skanimeCard_50, "spine_50_2", Loops: false)];

    protected override Rest WhenWhole => Rest.GoesOn;

    protected override float WordAfter => 0f;

    protected override bool Flickers => true;
}
