using System.Globalization;
using Game.Framework;

namespace Game.Player;

/// <summary>The table of all items: their names, descriptions and stock keys.</summary>
public sealed class SODB_AppItem : SODB_Manager<AppItemData>
{
    /// <summary>The first row whose id begins with this text.</summary>
    public AppItemData? SelectData(string itemId) => SODataBase.Find(row => row.ItemID.StartsWith(itemId, StringComparison.Ordinal));
}

public sealed class AppItemData : SODBListManager
{
    public string ItemIndex = "";
    public string ItemID = "";
    public string ItemName = "";
    public string Description = "";
    public string PPkey = "";

    /// <summary>The amount held, when the store has been asked for it.</summary>
    internal int? HaveValue { get; set; }

    /// <summary>The description as it is shown, with its line breaks.</summary>
    internal string DescriptionLines => Description.BreakLineReplacement();

    internal string HaveValueToString => string.Format(CultureInfo.InvariantCulture, "{0:#,0}", HaveValue ?? 0);
}
