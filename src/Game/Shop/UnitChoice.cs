namespace Game.Shop;

/// <summary>How many units somebody takes of a thing: as many as he can pay for and carry.</summary>
/// <param name="Most">The most units there are.</param>
/// <param name="Room">What can be held of the thing.</param>
public readonly record struct UnitChoice(int Count, int Most, int Gives, int Has, int Room, int Price, int Purse)
{
    public long HasAfter => Has + (long)Count * Gives;

    public long PurseAfter => Purse - (long)Count * Price;

    public bool CanHaveMore => Count < Most && Fits(Count + 1);

    public UnitChoice More() => CanHaveMore ? this with { Count = Count + 1 } : this;

    public UnitChoice Fewer() => this with { Count = Math.Max(0, Count - 1) };

    /// <summary>As many as fit, in one step also when that is a million.</summary>
    public UnitChoice Maximum()
    {
        long most = Most;
        if (Price > 0)
            most = Math.Min(most, Purse / Price);
        if (Gives > 0)
            most = Math.Min(most, (Room - (long)Has) / Gives);
        return this with { Count = (int)Math.Max(Count, most) };
    }

    private bool Fits(int count) => Purse - (long)count * Price >= 0 && Has + (long)count * Gives <= Room;
}
