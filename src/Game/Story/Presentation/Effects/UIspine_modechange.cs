namespace Game.Story;

/// <summary>Says that the player can look around now, or that an interrogation begins.</summary>
public sealed class UIspine_modechange : ModeAnimation
{
    public Puppet skaUIspine_modechange = null!;        // set by the template

    protected override Puppet Figure => skaUIspine_modechange;

    protected override string[] Clips => ["search", "interrogate"];
}
