using System.Globalization;
using Game.Framework;

namespace Game.Player;

/// <summary>The table of all items: names, descriptions, and the keys of the saved amounts.</summary>
public sealed class SODB_AppItem : SODB_Manager<AppItemData>
{
    /// <summary>The first row whose id starts with this text.</summary>
    public AppItemData? SelectData(string itemId) => SODataBase.Find(row => row.ItemID.StartsWith(itemId, StringComparison.Ordinal));
}

public sealed class AppItemData : SODBListManager
{
    public string ItemIndex = "";
    public string ItemID = "";
    public string ItemName = "";
    public string Description = "";
    public string PPkey = "";

    /// <summary>The amount that the player has; null if it has not been read.</summary>
    internal int? HaveValue { get; set; }

    /// <summary>The description with its line breaks.</summary>
    internal string DescriptionLines => Description.BreakLineReplacement();

    internal string HaveValueToString => string.Format(CultureInfo.InvariantCulture, "{0:#,0}", HaveValue ?? 0);
}
