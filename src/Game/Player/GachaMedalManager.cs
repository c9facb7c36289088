using Game.Framework;

namespace Game.Player;

/// <summary>The medals for duplicate card pieces. A change that would leave the bounds is ignored.</summary>
public static partial class GachaMedalManager
{
    public const int MAX_POSSESSION = 999999999;

    private static readonly PerWorld<bool> ExecSync = new(() => true);

    public static int GetGachaMedalValue => PPManager.GetInt(PPKey.int_User_GachaMedal);

    /// <summary>Written with the sync of the last update.</summary>
#pragma warning disable CA1044 // reading has its own name
    public static int SetGachaMedalValue { set => PPManager.SetInt(PPKey.int_User_GachaMedal, value, autoSave: true, autoSync: ExecSync.Value); }
#pragma warning restore CA1044

    public static void GachaMedaUpdate(int addOrRemoveValue, bool sync)
    {
        ExecSync.Value = sync;
        if (CheckMinOrMaxOverPossession(addOrRemoveValue))
            SetGachaMedalValue = GetGachaMedalValue + addOrRemoveValue;
    }

    /// <summary>Whether the held amount stays possible with this change.</summary>
    public static bool CheckMinOrMaxOverPossession(int addOrRemoveValue) => IsPossible((long)GetGachaMedalValue + addOrRemoveValue);

    private static bool IsPossible(long value) => value is >= 0 and <= MAX_POSSESSION;
}
