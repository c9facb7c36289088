using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Tests;

/// <summary>The popup in which the player pays with an advert or a ticket, whatever he buys.</summary>
public sealed class AdvertOrTicketTests : InterfaceTest
{
    private const int Price = 300;

    public AdvertOrTicketTests()
    {
        ServerAddresses.Current = new ServerAddresses { TableApi = "http://127.0.0.1/" };
        TulmarAdsManager.Instance!.Get<GoogleMobileAdsManager>()!.CreateAndLoadRewardedAd();
    }

    private static int Tickets => AppItemMnager.GetItemData(AppItemKey.appitem_adskip)!.HaveValue!.Value;

    /// <summary>A player who has not paid yet can choose again, until he has paid or gives up. He gets what he buys once.</summary>
    [Theory]
    [InlineData(3, "ticket", PaidBy.Ticket, 2)]
    [InlineData(3, "watch", PaidBy.Advert, 3)]
    [InlineData(0, "ticket watch", PaidBy.Advert, 0)]
    [InlineData(1, "leave ticket", PaidBy.Ticket, 0)]
    [InlineData(0, "offline watch", PaidBy.Advert, 0)]
    [InlineData(1, "busy ticket", PaidBy.Ticket, 0)]
    [InlineData(3, "leave close", PaidBy.Nothing, 3)]
    public void AnAdvertOrATicketPays(int tickets, string does, PaidBy expected, int left)
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, tickets, sync: false);
        AdvertOrTicket price = Ask(() => CoinManager.CoinKeyUpdate_Free(Price, sync: true));
        string[] steps = does.Split(' ');
        foreach (string step in steps)
        {
            Assert.False(price.IsOver);
            Do(step, price);
        }
        Assert.Equal((true, expected, left), (price.IsOver, price.PaidBy, Tickets));
        Assert.Equal(expected == PaidBy.Nothing ? 0 : Price, CoinManager.GetCoinSumValue);
        Assert.False(Popups.isHavePopupShowing);
    }

    [Fact]
    public void WhatCannotBeHadCostsNoTicket()
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, 1, sync: false);
        AdvertOrTicket price = Ask(() => throw new IOException("Nothing there"));
        Do("ticket", price);
        Assert.Equal((false, 1), (price.IsOver, Tickets));
        Assert.Single(TakeErrors());
        Do("close", price);
        Assert.Equal((true, false), (price.IsOver, price.IsPaid));
    }

    /// <summary>The button shows how many tickets are left afterwards.</summary>
    [Theory]
    [InlineData(3, "3 → 2")]
    [InlineData(0, "0 → <color=#ff0000>-1</color>")]
    public void TheButtonSaysWhatIsLeft(int tickets, string expected)
    {
        AppItemMnager.AddItemValue(AppItemKey.appitem_adskip, tickets, sync: false);
        Node button = Ask(null).Window.GetUIButton(PopupBtnIndex.BtnTicket).Node;
        Assert.Equal(expected, string.Join(' ', button.GetAllBelow<Text>().Where(text => text.Node.Name is not ("Text" or "ButtonText")).Select(text => text.Value)));
    }

    private AdvertOrTicket Ask(Action? buys)
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, "One more?", buys: buys);
        Pass(0.5f);
        return price;
    }

    private void Do(string step, AdvertOrTicket price)
    {
        switch (step)
        {
            case "ticket":
                Press(PopupBtnIndex.BtnTicket);
                break;
            case "watch" or "leave":
                Press(PopupBtnIndex.Btn1);
                Pass(step == "watch" ? 6f : 2f);
                Tree.All<AdvertView>().Single().Btn_Close_Click();
                break;
            case "offline":
                Network.IsCut = true;
                Press(PopupBtnIndex.Btn1);
                Pass(1f);
                Assert.Equal(GlobalText.Get_Common("No_AD"), Shown);
                Popups.PopupClose();
                Network.IsCut = false;
                break;
            case "busy":
                price.WhyNotNow = () => "Not now";
                Press(PopupBtnIndex.BtnTicket);
                price.WhyNotNow = null;
                break;
            case "close":
                Press(PopupBtnIndex.BtnClose);
                break;
        }
        Pass(1f);

        void Press(PopupBtnIndex button)
        {
            Tap(price.Window.GetUIButton(button).Node);
            Pass(0.5f);
        }
    }
}
