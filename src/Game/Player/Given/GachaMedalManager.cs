// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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
