using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>Somebody who cleans: which clip he plays for what he does.</summary>
public abstract class SpineTapJob_CharacterBase : ExtendedBehaviour
{
    public Puppet? Spine_SkAnimation { get; set; }

    public abstract void Move_PlayFront(Vector2 fromPosition, Vector2 toPosition, bool isRun);

    public abstract void Move_Start();

    public abstract void Move_Stop();

    public virtual void Move_EnergyZero()
    {
    }

    /// <summary>Sweeps a piece of this name.</summary>
    public abstract PuppetEntry? Clean_PlayFront(string trashRarity, float timeScale, float mixDuration);
}
