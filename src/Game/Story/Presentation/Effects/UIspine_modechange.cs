namespace Game.Story;

/// <summary>The game turns from listening to looking around, or to an interrogation.</summary>
public sealed class UIspine_modechange : ModeAnimation
{
    public Puppet skaUIspine_modechange = null!;        // set by the template

    protected override Puppet Figure => skaUIspine_modechange;

    protected override string[] Clips => ["search", "interrogate"];
}
