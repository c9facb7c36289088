using Game.App;

namespace Game.Shop;

/// <summary>Shows what an item is, and what it contains.</summary>
public sealed class ShopDetail : ExtendedBehaviour
{
    // Set by the template
    public Text Text_Detail = null!;
    public Node List = null!;
    public Node Line = null!;                           // the template for the lines

    /// <summary>For items without parts, such as a room.</summary>
    public Node Picture = null!;

    public void SetupShopDetail(ShopData row)
    {
        Text_Detail.Value = row.Information.Replace('@', '\n');
        Line.Active = false;
        Picture.Active = !row.DictionaryItemsGet.Keys.Any(key => ShopItem_CellView.Get_ItemAppName(key) is not null);
        Picture.Part<Image>("Image").Sprite = ShopItem_CellView.PictureOf(row);
        foreach ((string key, int count) in row.DictionaryItemsGet)
        {
            if (ShopItem_CellView.Get_ItemAppName(key) is not { } id || AppItemMnager.GetItemData(id) is not { } item)
                continue;
            Node line = Line.Copy(List);
            line.Active = true;
            line.Part<Image>("Icon").Sprite = AppItemMnager.GetItemSprite(id);
            line.Part<Text>("Name").Value = item.ItemName;
            line.Part<Text>("Count").Value = $"×{count}";
        }
    }
}
