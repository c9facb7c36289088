using Game.App;
using Game.Story;

namespace Game.Debug;

/// <summary>Puts items into the bag that the player has not found. The writer's own list of them is added again in every stage.</summary>
public class DebugFakeItemMenuController : ExtendedBehaviour<SM_StoryGame>
{
    private const string Kept = "debug_listitem";

    public OwnList ItemsScrollView = null!;                     // set by the template

    /// <summary>Called with the name of the item that was selected.</summary>
    public Action<string>? OnSelected { get; set; }

    protected GameItemsController Items => SceneManager.ItemsController;

    /// <summary>Puts the items of the writer's list into the bag of a stage that has started.</summary>
    public static void GetItemFromPP(GameItemsController items)
    {
        foreach (string item in OwnList.Read(Kept))
            Have(items, item);
    }

    public void AddItemData()
    {
        string item = ItemsScrollView.Take();
        if (item == "")
            return;
        OwnList.Note(Kept, item);
        Have(Items, item);
        Refresh();
    }

    public void ClearAllItems()
    {
        OwnList.Forget(Kept);
        Items.ListCurrentItems.Clear();
        SceneManager.SearchUIController_.ClearEquippingItem();
        Refresh();
    }

    protected override void OnStart()
    {
        ItemsScrollView.ButtonAdd.Clicked += AddItemData;
        ItemsScrollView.ButtonClear.Clicked += ClearAllItems;
        Refresh();
    }

    /// <summary>Adds the story's own item with this id, or else one that has only a name.</summary>
    private static void Have(GameItemsController items, string item)
    {
        if (items.GetItemInfo(item) is null)
            items.ListCurrentItems.Add(items.ListItemsData.Find(data => data.ItemID == item) ?? new GameItemData { ItemID = item, ItemName = item });
    }

    private void Refresh() => ItemsScrollView.Show(Items.ListCurrentItems, (item, _) => string.Join('\n', item.ItemID.Split('_').Take(2)), item => item == Items.SelectingItem, item =>
    {
        OnSelected?.Invoke(item.ItemName);
        Items.SelectingItem = item;
    });
}
