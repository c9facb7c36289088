using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Tests;

public sealed class PresentTests : GameOnServers
{
    private const int Coins = 300;

    public PresentTests() => NewPlayer();

    private static PresentBoxManager Box => Tree.Tagged(GlobalData.Tag_SceneManager)!.Get<PresentBoxManager>()!;

    /// <summary>
    /// Whether an answer is lost or the game ends at any moment: in the end the player has the coins once, or the present is still in the box.
    /// </summary>
    [Theory]
    [InlineData("ok", false)]
    [InlineData("fail", false)]
    [InlineData("lose", false)]
    [InlineData("late 5", false)]
    [InlineData("ok", true)]
    [InlineData("fail", true)]
    [InlineData("lose", true)]
    public void APresentIsTakenOnce(string how, bool isKilled)
    {
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        OpenScene();
        Servers.SetFault("update-present-recievemulti", how);
        Box.GetPresent(Waiting()[0]);
        if (isKilled)
            Until(() => Calls().Contains("update-present-recievemulti"));
        else
            Wait(8);
        Servers.SetFault("update-present-recievemulti", "ok");
        SwitchOn("first");
        OpenScene();
        Wait(3);
        int left = Waiting().Count;
        Assert.Equal(Coins, CoinManager.GetCoinSumValue + left * Coins);
        if (left > 0)
        {
            Box.GetPresent(Waiting()[0]);
            Until(() => CoinManager.GetCoinSumValue == Coins);
            Assert.Empty(Waiting());
        }
    }

    /// <summary>Presents that do not fit in addition to the others remain, and so do unknown ones.</summary>
    [Fact]
    public void AllAreTakenThatFit()
    {
        PPManager.SetJson(PPKey.json_User_Coin, new json_CoinKey { StockFree = CoinManager.MAX_POSSESSION - 500 });
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        Give(enumPresentType.AppItem, AppItemKey.appitem_gachaticket, 2);
        Give(enumPresentType.AppItem, "", 7);
        Give(enumPresentType.GachaPiece, "card_10_01", 1);
        Give(enumPresentType.AppItem, AppItemKey.appitem_storykey, StoryKeyManager.MAX_POSSESSION + 1);
        OpenScene();
        Box.AllGet();
        Until(() => Waiting().Count == 4);
        Assert.Equal((CoinManager.MAX_POSSESSION - 200, 2, 0),
            (CoinManager.GetCoinSumValue, AppItemMnager.GetItemData(AppItemKey.appitem_gachaticket)!.HaveValue, StoryKeyManager.GetStoryKey.Stock));
    }

    /// <summary>
    /// As long as the result of the first request is unknown, the second present is not requested. Otherwise the first one would be forgotten.
    /// </summary>
    [Fact]
    public void WhatWasAskedForFirstIsSettledFirst()
    {
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        OpenScene();
        foreach (string how in (string[])["lose", "fail"])
        {
            Servers.SetFault("update-present-recievemulti", how);
            Box.GetPresent(Waiting()[0]);
            Wait(8);
        }
        Servers.SetFault("update-present-recievemulti", "ok");
        SwitchOn("first");
        OpenScene();
        Until(() => CoinManager.GetCoinSumValue == Coins);
        Assert.Single(Waiting());
    }

    /// <summary>If the server has failed and the player tries again, he is told that he has the present.</summary>
    [Fact]
    public void TheSecondTryIsAnswered()
    {
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        OpenScene();
        Box.ShowPresentBox();
        Wait(1);
        Present present = Waiting()[0];
        Servers.SetFault("update-present-recievemulti", "fail");
        Box.GetPresent(present);
        Wait(8);
        Servers.SetFault("update-present-recievemulti", "ok");
        Box.GetPresent(present);
        Until(() => Tree.First<PopUp_PresentBox_Get>(includeHidden: true) is not null);
        Assert.Equal(Coins, CoinManager.GetCoinSumValue);
    }

    /// <summary>Another device has taken the present. Here it is requested twice before the answer arrives.</summary>
    [Fact]
    public void WhatIsRefusedIsNotShownAsTaken()
    {
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        Give(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins);
        OpenScene();
        Box.ShowPresentBox();
        Wait(1);
        Present present = Waiting()[0];
        Assert.True(Play(done => Backend.IEnumerator_UpdatePresentRecieveMulti($"{present.Id}", done, "another device")));
        Servers.SetFault("update-present-recievemulti", "late 5");
        Box.GetPresent(present);
        Wait(1);
        Box.GetPresent(present);
        Wait(15);
        Assert.Null(Tree.First<PopUp_PresentBox_Get>(includeHidden: true));
        Box.GetPresent(Waiting().Single());             // the next one can be taken all the same
        Until(() => CoinManager.GetCoinSumValue == Coins);
    }

    /// <summary>The player finds the newest presents in a full box. The oldest were removed without being received.</summary>
    [Fact]
    public void TheOldestLeaveAFullBox()
    {
        for (int i = 0; i < 3; i++)
            Give(enumPresentType.AppItem, AppItemKey.appitem_coin, 1 + i);
        int left = PresentBoxManager.Most;
        for (int i = 0; i < PresentBoxManager.Most; i++)
            Background.Run(PresentBoxManager.Sc_CreatePresent(enumPresentType.AppItem, AppItemKey.appitem_coin, Coins, enumPresentReason.Trouble, _ => left--));
        Until(() => left == 0);
        OpenScene();
        Assert.Equal(Enumerable.Repeat(Coins, PresentBoxManager.Most), Waiting().Select(present => present.Count));
        Box.ListType = EnumListType.HistoryList;
        Assert.Empty(Waiting());
    }

    private void OpenScene()
    {
        SceneLoadManager.Instance!.LoadScene(SceneName.Mission);
        Until(() => Scenes.Active == nameof(SceneName.Mission) && Taps.Enabled);
        Answer(done => AssetBundleDownloader.Instance!.DownloadAssetBundle("presentbox", (_, isComplete, _) =>
        {
            if (isComplete)
                done(true);
        }));
        Tree.Tagged(GlobalData.Tag_SceneManager)!.GetOrAdd<PresentBoxManager>();
        Wait(0.1);
    }

    private void Give(enumPresentType type, string item, int count) =>
        Assert.True(Play(done => PresentBoxManager.Sc_CreatePresent(type, item, count, enumPresentReason.Trouble, done)));

    private List<Present> Waiting()
    {
        List<Present>? presents = null;
        Play(done => Box.IEnumerator_GetPresentList(rows => presents = rows));
        return presents!;
    }
}
