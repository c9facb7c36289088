using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The items that the player has found in this stage, and which of them can be combined.</summary>
public sealed class GameItemsController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>The prefix of all item ids.</summary>
    internal const string Mark = "iteminfo_";

    /// <summary>The last item given was in the bag already. Code that reads this resets it.</summary>
    public bool bAlreadyGet;

    private List<GameItemData>? _items;

    /// <summary>Found items that are shown once the player has closed the current one.</summary>
    private readonly Queue<Action> _toShow = new();

    /// <summary>The item in the player's hand.</summary>
    public GameItemData? SelectingItem { get; set; }

    /// <summary>In the order in which he got them.</summary>
    public List<GameItemData> ListCurrentItems { get; } = [];

    /// <summary>The recipes, by the two items that they need ("iteminfo_hook+iteminfo_pole").</summary>
    public Dictionary<string, ItemsCombinable> DictItemsCombinable { get; } = new(StringComparer.Ordinal);

    public List<GameItemData> ListItemsData => _items ??= TextLoader.Load<GameItemData>("gamesetting", "ItemExplain");

    /// <summary>
    /// Gives the player the items that he has from the start. "iteminfo_hook@met:true,angry:false" is only given if the flags have these values.
    /// </summary>
    public void InitItems(IEnumerable<string> entries)
    {
        foreach (string entry in entries.Where(entry => entry != ""))
        {
            string[] parts = entry.Split('@', ':', ',');
            if (parts[1..].Chunk(2).All(pair => pair is not [var flag, var value] || SceneManager.SaveController.GetBoolFlag(flag) == value.ToBool()))
                AddItemInfo(parts[0], isShowPopup: false);
        }
    }

    public void InitCombinableItems(List<string> recipes) => recipes.ForEach(AddItemCombinable);

    /// <summary>Adds a recipe. "hook+pole=lamphook@talk_hook" names two items, the result, and the talk that follows.</summary>
    public void AddItemCombinable(string recipe)
    {
        string[] parts = recipe.Split('@');
        if (parts[0].Split('=') is [var key, var results, ..])
            DictItemsCombinable[key.Trim()] = new ItemsCombinable(results.Trim().Split('+'), parts.ElementAtOrDefault(1) ?? "");
        else
            Log.Content("listcombine", $"\"{recipe}\" has no \"=\"");
    }

    /// <summary>The recipe for two items, in any order; null if they cannot be combined.</summary>
    public ItemsCombinable? CombineItem(string item1, string item2) =>
        DictItemsCombinable.GetValueOrDefault($"{item1}+{item2}") ?? DictItemsCombinable.GetValueOrDefault($"{item2}+{item1}");

    /// <param name="onOK">Called when the player has seen it, or at once if nothing is shown.</param>
    public void AddItemInfo(string itemID, bool isShowPopup, Action? onOK = null)
    {
        if (GetItemInfo(itemID) is not null)
        {
            bAlreadyGet = true;
            onOK?.Invoke();
        }
        else if (ListItemsData.Find(item => item.ItemID == itemID) is { } found)
        {
            ListCurrentItems.Add(found);
            SceneManager.SaveController.ListItemsHaving.Add(itemID);
            if (isShowPopup)
                ShowItem(found, onOK);
            else
                onOK?.Invoke();
        }
        else
        {
            Log.Content("ItemExplain", $"there is no item \"{itemID}\"");
            onOK?.Invoke();
        }
    }

    /// <summary>Shows a new card for the gallery. The caller has to check whether the player has it already.</summary>
    public void AddGalleryCard(string cardID, Action? then = null)
    {
        AudioExtentions.Play("se/get");
        Node popup = Template.Of("Popup_StoryItemGet").Create(SceneManager.SceneObject.Panel_UIFront!);
        popup.Part("Description/text_description").SetText(StoryText("galleryget_description"));
        Sprite? picture = GlobalGameSetting.GetImage("story_gallerycard", $"story_gallerycard/{cardID}");
        Reveal(popup, TextLoader.LoadText("gamesetting", "GalleryCard", cardID), picture, popup.Destroy, then);
    }

    /// <summary>Takes an item away. Afterwards the player's hand is empty, whatever it held.</summary>
    public void RemoveItemInfo(string itemName)
    {
        if (GetItemInfo(itemName) is not { } item)
            return;
        SceneManager.SearchUIController_.ClearEquippingItem();
        ListCurrentItems.Remove(item);
        SceneManager.SaveController.ListItemsHaving.Remove(itemName);
    }

    public GameItemData? GetItemInfo(string itemID) => ListCurrentItems.Find(item => item.ItemID == itemID);

    /// <summary>Takes an item in the hand, if the player has it.</summary>
    public void SetSelectingItem(string itemID) => SelectingItem = GetItemInfo(itemID) ?? SelectingItem;

    public void ClearData()
    {
        SceneManager.SearchUIController_.ClearEquippingItem();
        ListCurrentItems.Clear();
        DictItemsCombinable.Clear();
        _toShow.Clear();
        SceneManager.SaveController.ListItemsHaving.Clear();
    }

    private static string StoryText(string key) => TextLoader.LoadText("gamesetting", "StoryUI_UI", key);

    private void ShowItem(GameItemData item, Action? then)
    {
        StoryPopupController popups = SceneManager.InGamePopupController;
        if (popups.Get(InGamePopupType.ItemGet) is not null)
        {
            _toShow.Enqueue(() => ShowItem(item, then));
            return;
        }
        if (popups.Show(InGamePopupType.ItemGet, playsSound: false) is not { } popup)
        {
            then?.Invoke();
            return;
        }
        popup.Part("Description/item_info/text_description").SetText(StoryText("itemget_description"));
        popup.Get<DOTw_StoryItemGet>()!.strShowItemImageName = item.ItemID;
        Reveal(popup, item.ItemName, ItemLook.Picture(item.ItemID), () => popups.Destroy(InGamePopupType.ItemGet), () =>
        {
            then?.Invoke();
            if (_toShow.TryDequeue(out Action? next))
                next();
        });
    }

    private static void Reveal(Node popup, string name, Sprite? picture, Action close, Action? then)
    {
        DOTw_StoryItemGet showing = popup.Get<DOTw_StoryItemGet>()!;
        showing.ItemDescription(name, picture);
        showing.PopupCloseEvent = () =>
        {
            close();
            then?.Invoke();
        };
        showing.ShowItemGet();
    }
}

public sealed class GameItemData
{
    public string ItemID { get; set; } = "";

    public string ItemName { get; set; } = "";

    public string ItemText { get; set; } = "";

    public string ItemReverseImage { get; set; } = "";
}

/// <param name="talkTag">The talk that follows; empty if there is none.</param>
public sealed record ItemsCombinable(IReadOnlyList<string> listItemGet, string talkTag);
