using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>The things that the player has found in this stage, and which of them go together.</summary>
public sealed class GameItemsController : ExtendedBehaviour<SM_StoryGame>
{
    /// <summary>The prefix of the ids of all things.</summary>
    internal const string Mark = "iteminfo_";

    /// <summary>The last thing given was in the bag already. Whoever reads this resets it.</summary>
    public bool bAlreadyGet;

    private List<GameItemData>? _items;

    /// <summary>What was found while the player still looks at another thing.</summary>
    private readonly Queue<Action> _toShow = new();

    /// <summary>What the player holds in his hand.</summary>
    public GameItemData? SelectingItem { get; set; }

    /// <summary>In the order in which he got them.</summary>
    public List<GameItemData> ListCurrentItems { get; } = [];

    /// <summary>By the two things that go together ("iteminfo_hook+iteminfo_pole").</summary>
    public Dictionary<string, ItemsCombinable> DictItemsCombinable { get; } = new(StringComparer.Ordinal);

    public List<GameItemData> ListItemsData => _items ??= TextLoader.Load<GameItemData>("gamesetting", "ItemExplain");

    /// <summary>Gives the player what he has from the start. "iteminfo_hook@met:true,angry:false" is only given when these flags hold.</summary>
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

    /// <summary>"hook+pole=lamphook@talk_hook": what goes together, what comes of it, and what is said then.</summary>
    public void AddItemCombinable(string recipe)
    {
        string[] parts = recipe.Split('@');
        if (parts[0].Split('=') is [var key, var results, ..])
            DictItemsCombinable[key.Trim()] = new ItemsCombinable(results.Trim().Split('+'), parts.ElementAtOrDefault(1) ?? "");
        else
            Log.Content("listcombine", $"\"{recipe}\" has no \"=\"");
    }

    /// <summary>The result of combining two things, in any order; null when they do not go together.</summary>
    public ItemsCombinable? CombineItem(string item1, string item2) =>
        DictItemsCombinable.GetValueOrDefault($"{item1}+{item2}") ?? DictItemsCombinable.GetValueOrDefault($"{item2}+{item1}");

    /// <param name="onOK">Called when the player has seen it, and at once when there is nothing to see.</param>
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

    /// <summary>Shows a picture for the gallery. Whether the player has it already is the caller's to know.</summary>
    public void AddGalleryCard(string cardID, Action? then = null)
    {
        AudioExtentions.Play("se/get");
        Node popup = Template.Of("Popup_StoryItemGet").Create(SceneManager.SceneObject.Panel_UIFront!);
        popup.Part("Description/text_description").SetText(StoryText("galleryget_description"));
        Sprite? picture = GlobalGameSetting.GetImage("story_gallerycard", $"story_gallerycard/{cardID}");
        Reveal(popup, TextLoader.LoadText("gamesetting", "GalleryCard", cardID), picture, popup.Destroy, then);
    }

    /// <summary>The player's hand is empty afterwards, whatever was in it.</summary>
    public void RemoveItemInfo(string itemName)
    {
        if (GetItemInfo(itemName) is not { } item)
            return;
        SceneManager.SearchUIController_.ClearEquippingItem();
        ListCurrentItems.Remove(item);
        SceneManager.SaveController.ListItemsHaving.Remove(itemName);
    }

    public GameItemData? GetItemInfo(string itemID) => ListCurrentItems.Find(item => item.ItemID == itemID);

    /// <summary>Takes a thing in the hand, if she carries it.</summary>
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
        StoryPopupController windows = SceneManager.InGamePopupController;
        if (windows.Get(InGamePopupType.ItemGet) is not null)
        {
            _toShow.Enqueue(() => ShowItem(item, then));
            return;
        }
        if (windows.Show(InGamePopupType.ItemGet, playsSound: false) is not { } popup)
        {
            then?.Invoke();
            return;
        }
        popup.Part("Description/item_info/text_description").SetText(StoryText("itemget_description"));
        popup.Get<DOTw_StoryItemGet>()!.strShowItemImageName = item.ItemID;
        Reveal(popup, item.ItemName, ItemLook.Picture(item.ItemID), () => windows.Destroy(InGamePopupType.ItemGet), () =>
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

/// <param name="talkTag">What is said when they are put together; empty for nothing.</param>
public sealed record ItemsCombinable(IReadOnlyList<string> listItemGet, string talkTag);
