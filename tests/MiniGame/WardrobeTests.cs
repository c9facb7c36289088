using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.MiniGame;
using Game.Ui;

namespace Tests;

/// <summary>The costumes and rooms in the wardrobe, and the advantages of each rank.</summary>
public sealed class WardrobeTests : SweeperTest
{
    public WardrobeTests() : base(rank: 30)
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.MiniGame);
        Until(() => Scenes.Active == "MiniGame" && Taps.Enabled && Tree.First<TapJobGame_MainUI>() is not null);
        Tree.First<TapJobGame_MainUI>()!.Btn_closet_Click();
        Until(() => Cells.Length > 0);
    }

    private static Closet_ScrollerController Wardrobe => Tree.First<Closet_ScrollerController>()!;

    private static Closet_RowCellView[] Cells => [.. Tree.All<Closet_RowCellView>().Where(cell => cell.ID != "" && cell.Node.ActiveInTree)];

    /// <summary>With five buns, half of the maximum is two and a half.</summary>
    [Theory]
    [InlineData(0f, 0)]
    [InlineData(0.09f, 0)]
    [InlineData(0.5f, 5)]
    [InlineData(0.59f, 5)]
    [InlineData(1f, 10)]
    [InlineData(-1f, 0)]
    public void ABonusIsRatedInHalfBuns(float share, int halves) => Assert.Equal(halves, StatusDetail.HalvesOf(share, 5));

    [Fact]
    public void WhatIsPickedIsPutOnByTheButtonOnly()
    {
        string worn = TapJobGame_MainManager.SelectSkinID;
        Tap("skin_03");
        Assert.Equal((worn, false), (TapJobGame_MainManager.SelectSkinID, Wardrobe.uib_submit.IsGreyedOut));
        Tap("skin_03");                                  // and is taken off again
        Assert.True(Wardrobe.uib_submit.IsGreyedOut);
        Tap("skin_02");
        Wardrobe.Btn_Submit_Click();
        Wardrobe.Btn_Submit_Click();
        Assert.Equal(("skin_02", 1), (PPManager.GetJson<Json_TapJob_MyRoomStatus>(PPKey.json_TapJob_MyRoomStatus)!.SkinID, PPManager.GetInt("int_Mission_Costume")));
    }

    /// <summary>The belly of the clock has its own music, which is downloaded before she moves in.</summary>
    [Fact]
    public void ARoomComesWithItsMusic()
    {
        Wardrobe.OnToggleChange_bg(true);
        Wait(0.2);
        Wardrobe.myScroller.JumpTo(14);
        Wait(0.2);
        Tap("room_15");
        Assert.True(Wardrobe.uib_submit.IsGreyedOut);    // it requires rank 40
        Tap("room_14");
        Wardrobe.Btn_Submit_Click();
        Wardrobe.OnToggleChange_skin(true);              // meanwhile he looks at costumes
        Tap("skin_02");
        Until(() => TapJobGame_MainManager.SelectRoomID == "room_14");
        Assert.False(Wardrobe.uib_submit.IsGreyedOut);
        Assert.True(AssetBundleDownloader.Instance!.CheckLoadedAssetBundles(["bgm_works_14_bgm"]));
    }

    /// <summary>Every line that is written for her can be heard in each costume, if only in one room or later in the story.</summary>
    [Fact]
    public void NothingThatSheCouldSayIsForgotten()
    {
        IEnumerable<string> lines = TextLoader.Load<TapJobGame_Talk>("minigame", nameof(TapJobGame_Talk)).Select(line => line.Voice);
        Assert.All(TextLoader.Load<ClosetCSVData>("minigame", "TapJobGame_SkinData"), outfit => Assert.Empty(lines.Except(outfit.Voice.Split('@'))));
    }

    /// <summary>Everything that the table of rooms names exists: a picture, a music, and a floor for the dirt.</summary>
    [Fact]
    public void EveryRoomCanBeLivedIn()
    {
        TapJobGame_MainManager cabin = Wardrobe.SceneManager.TapJobGameMainMng;
        UserInfoManager.SetUserInfo(new Json_UserInfo { Lv = 50, Exp = UserInfoManager.UserInfoTable[50].RankExp });
        Wardrobe.OnToggleChange_bg(true);
        List<ClosetCSVData> rooms = TextLoader.Load<ClosetCSVData>("minigame", "TapJobGame_RoomData");
        foreach (ClosetCSVData room in rooms.AsEnumerable().Reverse())
        {
            Wardrobe.myScroller.JumpTo(rooms.IndexOf(room));
            Wait(0.2);
            Tap(room.ID);
            Wardrobe.Btn_Submit_Click();
            Until(() => AudioManager.AudioManagerInstance!.PlayingSounds.Any(sound => sound.AudioID == $"bgm/{CabinRoom.Of(room.ID).Music}"));
            Assert.NotNull(cabin.MyRoomBackground?.Get<GA_myroom>());
            Assert.NotEmpty(cabin.GC_Trash.ParentPanel.Children);
        }
    }

    /// <summary>Rank 20 brings a room, but no outfit.</summary>
    [Theory]
    [InlineData(15, false)]
    [InlineData(20, true)]
    public void OnlyAnOutfitThatExistsIsAnnounced(int rank, bool goesOnAtOnce)
    {
        SM_MiniGame scene = Tree.Find("SceneManager")!.Get<SM_MiniGame>()!;
        bool goesOn = false;
        scene.AnnounceSkin(scene.GetSkinCheck(rank - 1, rank, save: false), () => goesOn = true);
        Assert.Equal(goesOnAtOnce, goesOn);
    }

    [Theory]
    [InlineData("skin_02", '1', true)]
    [InlineData("skin_02", '2', false)]                  // it has been shared
    [InlineData("skin_77", '1', null)]
    public void AnOutfitIsWorthAPictureOnce(string skin, char digit, bool? pays)
    {
        PPManager.SetString(PPKey.string_Minigame_SkinData, new string(digit, 11));
        Tree.Find("SceneManager")!.Get<SM_MiniGame>()!.SkinGetAnimation(isSkinGet: true, skin, closeAction: null, isClosePopup: true);
        ShareBtnController button = Tree.First<ShareBtnController>()!;
        Assert.Equal((pays is not null, pays == true), (button.Node.Get<Group>()!.Alpha > 0f, button.Coin_Attention!.Active));
    }

    private static void Tap(string id) => Array.Find(Cells, cell => cell.ID == id)!.Btn_Click();
}
