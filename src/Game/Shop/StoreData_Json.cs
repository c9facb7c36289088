using Game.Framework;
using Game.Framework.Util;

namespace Game.Shop;

/// <summary>What is saved of a row that is limited, or new to the player.</summary>
public sealed class StoreData_Json
{
    /// <summary>The row carries its "new" mark.</summary>
    public bool Attention;
    public int Stock;

    /// <summary>Since when it is offered to this player, in trusted time; empty until then.</summary>
    public string SaleLimitDates = "";

    internal DateTime? OfferedSince
    {
        get => SaleLimitDates.ToDateTimeFormat(PPManager.DateText);
        set => SaleLimitDates = value?.ToStringFormat(PPManager.DateText) ?? "";
    }

    /// <summary>Null for a row that has no such record.</summary>
    internal static StoreData_Json? Of(ShopData row) => PPManager.GetJson<StoreData_Json>(PPKey.json_StoreData(row.StoreID));

    internal void Save(ShopData row, bool sync) => PPManager.SetJson(PPKey.json_StoreData(row.StoreID), this, autoSave: true, autoSync: sync);
}
