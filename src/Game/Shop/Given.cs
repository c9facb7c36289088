// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Shop;

public sealed partial class PurchaseManager
{
    public static Shop_Mode Get_Shop_Mode => Side.Value;
}

public sealed partial class UseMultipleItems
{
    public bool CheckTime => GetTimeRemaining >= TimeSpan.Zero;
}
