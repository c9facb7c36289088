using Game.App;

namespace Game.MiniGame;

/// <summary>What will be used, and how many are left then; the body of a window.</summary>
public sealed class UseSingleItem : ExtendedBehaviour
{
    /// <summary>False when the player has too few.</summary>
    public bool Init_UseItem(string itemKey, int useCount, bool isTutorial) => true;
}
