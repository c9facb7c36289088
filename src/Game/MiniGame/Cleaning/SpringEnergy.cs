using Game.Framework;

namespace Game.MiniGame;

/// <summary>How long the clockwork can still sweep: an hour a day, plus what has been wound up. All values are seconds, except <see cref="Charges"/>.</summary>
/// <param name="Elapsed">Seconds used today.</param>
/// <param name="Stock">Seconds wound up and not yet used. They remain for the next day.</param>
/// <param name="Charges">How often it was wound up today.</param>
public readonly record struct SpringEnergy(int Elapsed, int Stock, int Charges)
{
    public const int Most = MiniGameEx.TAPGAME_AUTOMODE_ENERGY_SP;

    public int Left => Math.Max(0, Most + Stock - Elapsed);

    public int ChargesLeft => MiniGameEx.TAPGAME_AUTOMODE_MAXCHARGE - Charges;

    public bool CanBeWound => ChargesLeft > 0 && Left < Most;

    public static SpringEnergy Saved => new(PPManager.GetInt(PPKey.int_TapJob_AutoModeElapsedSeconds), PPManager.GetInt(PPKey.int_TapJob_AutoEnergyStock),
        PPManager.GetInt(PPKey.int_TapJob_AutoEnergyChargeCount));

    /// <summary>Returns the state after this many seconds of work. What was wound up is used first.</summary>
    public SpringEnergy After(int seconds)
    {
        int fromStock = Math.Clamp(Stock, 0, seconds);
        return this with { Stock = Stock - fromStock, Elapsed = Elapsed + seconds - fromStock };
    }

    public SpringEnergy Wound() =>
        new(Math.Min(Elapsed, Most), Math.Max(0, Stock) + MiniGameEx.TAPGAME_AUTOMODE_CHARGEENERGY, Charges + 1);

    public void Save()
    {
        PPManager.SetInt(PPKey.int_TapJob_AutoEnergyStock, Stock, autoSave: false, autoSync: true);
        PPManager.SetInt(PPKey.int_TapJob_AutoEnergyChargeCount, Charges, autoSync: true);
        PPManager.SetInt(PPKey.int_TapJob_AutoModeElapsedSeconds, Elapsed, autoSync: true);
    }
}
