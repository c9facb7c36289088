using Game.Framework;

namespace Game.Story;

/// <summary>The things that the player has found in this stage.</summary>
public sealed class GameItemsController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>The last thing given was in the bag already.</summary>
    public bool bAlreadyGet;

    public GameItemData? SelectingItem;

    private List<GameItemData>? _items;

    public List<GameItemData> ListItemsData => _items ??= TextLoader.Load<GameItemData>("gamesetting", "ItemExplain");

    public void InitItems(List<string> items)
    {
    }

    public void InitCombinableItems(List<string> recipes)
    {
    }

    public void AddItemInfo(string itemId, bool showPopup, Action? onOk = null) => onOk?.Invoke();

    public void AddGalleryCard(string cardId, Action? action = null) => action?.Invoke();

    public void RemoveItemInfo(string itemId)
    {
    }

    public void ClearData()
    {
    }
}

public sealed class GameItemData
{
    public string ItemID { get; set; } = "";

    public string ItemName { get; set; } = "";

    public string ItemText { get; set; } = "";

    public string ItemReverseImage { get; set; } = "";
}
