namespace Game.Shop;

/// <summary>How many units the player takes: limited by what he can pay for and hold.</summary>
/// <param name="Limit">The maximum number of units.</param>
/// <param name="_Max_Possession">The maximum that the player can hold.</param>
public readonly record struct UnitChoice(
    int Count, int Limit, int AddValue, int AddItem_HaveValue, int _Max_Possession, int RemoveValue, int RemoveItem_HaveValue)
{
    public long HasAfter => AddItem_HaveValue + (long)Count * AddValue;

    public long PurseAfter => RemoveItem_HaveValue - (long)Count * RemoveValue;

    public bool CanHaveMore => Count < Limit && CheckNotMaxItem(Count + 1);

    public UnitChoice More() => CanHaveMore ? this with { Count = Count + 1 } : this;

    public UnitChoice Fewer() => this with { Count = Math.Max(0, Count - 1) };

    /// <summary>Calculates the maximum directly, however large it is.</summary>
    public UnitChoice Maximum()
    {
        long most = Limit;
        if (RemoveValue > 0)
            most = Math.Min(most, RemoveItem_HaveValue / RemoveValue);
        if (AddValue > 0)
            most = Math.Min(most, (_Max_Possession - (long)AddItem_HaveValue) / AddValue);
        return this with { Count = (int)Math.Max(Count, most) };
    }

    private bool CheckNotMaxItem(int count) =>
        RemoveItem_HaveValue - (long)count * RemoveValue >= 0 && AddItem_HaveValue + (long)count * AddValue <= _Max_Possession;
}
