using Game.Framework;
using Game.Framework.Util;

namespace Game.Shop;

/// <summary>The saved record of a row that is limited, or new to the player.</summary>
public sealed class StoreData_Json
{
    /// <summary>True if the row is marked as new.</summary>
    public bool Attention;
    public int Stock;

    /// <summary>When it was first offered to this player, in trusted time; empty until then.</summary>
    public string SaleLimitDates = "";

    internal DateTime? OfferedSince
    {
        get => SaleLimitDates.ToDateTimeFormat(PPManager.DateText);
        set => SaleLimitDates = value?.ToStringFormat(PPManager.DateText) ?? "";
    }

    /// <summary>Null if the row has no such record.</summary>
    internal static StoreData_Json? Of(ShopData row) => PPManager.GetJson<StoreData_Json>(PPKey.json_StoreData(row.StoreID));

    internal void Save(ShopData row, bool sync) => PPManager.SetJson(PPKey.json_StoreData(row.StoreID), this, autoSave: true, autoSync: sync);
}
