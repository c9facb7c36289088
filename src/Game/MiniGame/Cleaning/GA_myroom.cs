using Game.App;

namespace Game.MiniGame;

/// <summary>What moves in a room by itself, now and then.</summary>
public abstract class GA_myroom : ExtendedBehaviour
{
    private const int Chances = 101;
    private const int OnChance = 45;

    public Puppet SkAnima_myroom = null!;               // set by the template

    protected static bool isRandomPlayAnimation => World.Current.Chance.Next(Chances) < OnChance;

    public abstract void PlayAnimation();

    /// <summary>Which of the rooms that share a drawing this is: "07".</summary>
    public virtual void Spine_SetSkin(string name)
    {
    }
}
