namespace Game.Story;

/// <summary>Says whether an answer in an interrogation was right.</summary>
public sealed class UIspine_interrogate : ModeAnimation
{
    public Puppet skaUIspine_interrogate = null!;       // set by the template

    protected override Puppet Figure => skaUIspine_interrogate;

    protected override string[] Clips => ["ban", "excellent", "miss"];
}
