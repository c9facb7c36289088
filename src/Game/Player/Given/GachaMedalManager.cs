// These members work, but the game itself does not call them.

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
