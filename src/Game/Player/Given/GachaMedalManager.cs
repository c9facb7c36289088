// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Player;

public static partial class GachaMedalManager
{
    public static void SetGachaMeda(int value)
    {
        if (MinOrMaxOverPossession(value))
            SetGachaMedalValue = value;
    }

    public static bool MinOrMaxOverPossession(int value) => IsPossible(value);
}
