using Game.Framework;

namespace Game.Player;

/// <summary>The medals for duplicate card pieces. A change that leads outside the limits is ignored.</summary>
public static partial class GachaMedalManager
{
    public const int MAX_POSSESSION = 999999999;

    private static readonly PerWorld<bool> ExecSync = new(() => true);

    public static int GetGachaMedalValue => PPManager.GetInt(PPKey.int_User_GachaMedal);

    /// <summary>The new value is sent to the server if that of the last update was.</summary>
#pragma warning disable CA1044 // the getter has another name
    public static int SetGachaMedalValue { set => PPManager.SetInt(PPKey.int_User_GachaMedal, value, autoSave: true, autoSync: ExecSync.Value); }
#pragma warning restore CA1044

    public static void GachaMedaUpdate(int addOrRemoveValue, bool sync)
    {
        ExecSync.Value = sync;
        if (CheckMinOrMaxOverPossession(addOrRemoveValue))
            SetGachaMedalValue = GetGachaMedalValue + addOrRemoveValue;
    }

    /// <summary>True if the amount stays within the limits after this change.</summary>
    public static bool CheckMinOrMaxOverPossession(int addOrRemoveValue) => IsPossible((long)GetGachaMedalValue + addOrRemoveValue);

    private static bool IsPossible(long value) => value is >= 0 and <= MAX_POSSESSION;
}
