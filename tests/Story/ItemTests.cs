using Game.App;
using Game.Story;

namespace Tests;

public sealed class ItemTests : StoryTest
{
    public ItemTests()
    {
        Items.ListItemsData.AddRange(new[] { "hook", "pole", "wick", "bun" }.Select(id => new GameItemData { ItemID = id }));
    }

    private GameItemsController Items => Scene.ItemsController;

    private string Bag => string.Join(' ', Items.ListCurrentItems.Select(item => item.ItemID));

    [Fact]
    public void AStageBeginsWithWhatItsFlagsAllow()
    {
        Scene.SaveController.SetFlag("met:true");
        Items.InitItems(["pole", "", "wick@met:true,angry:true", "bun@met:yes,angry:no", "hook@met"]);
        Assert.Equal("pole bun hook", Bag);
    }

    [Fact]
    public void AThingIsThereOnce()
    {
        int told = 0;
        Items.AddItemInfo("hook", isShowPopup: false, () => told++);
        Items.AddItemInfo("pole", isShowPopup: false);
        Assert.False(Items.bAlreadyGet);
        Items.AddItemInfo("hook", isShowPopup: true, () => told++);
        Assert.Equal(("hook pole", true, 2), (Bag, Items.bAlreadyGet, told));
        Items.SelectingItem = Items.GetItemInfo("pole");
        Items.RemoveItemInfo("wick");
        Assert.NotNull(Items.SelectingItem);
        Items.RemoveItemInfo("hook");
        Assert.Equal(("pole", null, "pole"), (Bag, Items.SelectingItem, string.Join(' ', Scene.SaveController.ListItemsHaving)));
    }

    /// <summary>The first tap only ends the animation; the story continues after the second one, and only once.</summary>
    [Fact]
    public void WhatIsFoundIsShownUntilTheSecondTap()
    {
        int told = 0;
        Items.AddItemInfo("hook", isShowPopup: true, () => told++);
        Node popup = Scene.InGamePopupController.Get(InGamePopupType.ItemGet)!;
        Pass(0.3f);
        Button screen = popup.Find("btn_ScreenTap")!.Get<Button>()!;
        screen.Click();
        Pass(0.5f);
        Assert.True(popup.Exists() && popup.Find("common_tap")!.Active);
        screen.Click();
        screen.Click();
        Pass(1f);
        Assert.Equal((false, 1), (popup.Exists(), told));
    }

    [Fact]
    public void ThingsFoundAtOnceAreShownOneAfterTheOther()
    {
        var told = new List<string>();
        foreach (string item in (ReadOnlySpan<string>)["hook", "pole", "wick"])
            Items.AddItemInfo(item, isShowPopup: true, () => told.Add(item));
        Assert.Equal("hook pole wick", Bag);
        for (int i = 0; i < 3; i++)
        {
            Assert.Equal(i, told.Count);
            Pass(1.1f);
            Scene.InGamePopupController.Get(InGamePopupType.ItemGet)!.Find("btn_ScreenTap")!.Get<Button>()!.Click();
            Pass(0.7f);
        }
        Assert.Equal(["hook", "pole", "wick"], told);
        Assert.Empty(ExtendedBehaviour.GC_PopupController.GetObject_CanvasPopup.GetAllBelow<DOTw_StoryItemGet>());
    }

    [Fact]
    public void ThingsGoTogetherInAnyOrder()
    {
        Items.InitCombinableItems(["hook+pole = bun", "hook+pole = wick+hook@talk_hook"]);
        ItemsCombinable made = Items.CombineItem("pole", "hook")!;
        Assert.Equal(("wick hook", "talk_hook"), (string.Join(' ', made.listItemGet), made.talkTag));
        Assert.Null(Items.CombineItem("pole", "wick"));
    }
}
