using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Engagement;

/// <summary>The popups for the prize. It is saved before they open; an advert or a ticket doubles it.</summary>
public sealed partial class Roulette_Mng
{
    private const float InputSeconds = 0.3f;
    private const float BackInFrontSeconds = 0.5f;

    /// <summary>Whether the player can still watch an advert.</summary>
    public bool IsMovieAd { get; private set; } = true;

    public static string itemIDtoIDImageName(int slot) => $"roulette_item_{(slot is >= 0 and < 8 ? (char)('a' + slot) : 'a')}_jp";

    public static string itemIDtoIDImageEffectName(int slot) => $"{itemIDtoIDImageName(slot)}_mask";

    public void RouletteReward_Popup()
    {
        RouletteRecord.Pay(_prizeItem, _prizeCount);
        Paid?.Invoke();
        AudioExtentions.Play("ui/roulette3");
        ChangeBaseParent(PopupController.enumTargetParentPanel.Back, 0f);
        Run(OfferAgain());
    }

    private static Template Body => AssetBundleLoader.Load<Template>("template_roulette", "Home/template_roulette/roulette_popup_Main")!;

    private static Node Particles(PopUp_Common window) => window.TemplateObject!.Part("AppItemIcon/Particle/Particle_Parrent");

    private void Fill(PopUp_Common window, string text, int count, bool hasParticles)
    {
        Node body = window.TemplateObject!;
        body.Part<Text>("Text").Value = $"<color=#C4442F>{_prizeData?.ItemName}</color>{TextOf(text)}";
        body.Part<Image>("AppItemIcon/Canvas/title").Sprite = Assets.Sprite($"Roulette_Atlas/{itemIDtoIDImageName(_prizeSlot)}");
        Image gleam = body.Part<Image>("AppItemIcon/Canvas/Effect");
        gleam.Sprite = Assets.Sprite($"Roulette_Atlas/{itemIDtoIDImageEffectName(_prizeSlot)}");
        gleam.FadeTo(0f, 0.6f).Delay(InputSeconds);
        body.Part<AppItemIcon>("AppItemIcon").SetIcon(AppItemMnager.GetItemSprite(_prizeItem), count, isEnbaleFrame: false);
        MainEventSystem.Instance?.WaitActive_PlayingAnimation(InputSeconds);
        Wait(InputSeconds, () =>
        {
            if (body.Exists())
                Particles(window).Active = hasParticles;
        });
    }

    /// <summary>Offers the same prize again, for an advert or a ticket.</summary>
    private IEnumerator OfferAgain()
    {
        AdvertOrTicket price = AdvertOrTicket.Ask(enumRewardAdType.Roulette, Body, buys: () => Belongings.Give(_prizeItem, _prizeCount, sync: false));
        PopUp_Common window = price.Window;
        Fill(window, "Roulette_Popup", _prizeCount, hasParticles: IsMovieAd);
        if (_prizeItem == AppItemKey.appitem_adskip && _prizeCount == 1)
            window.SetBtn_Lock(PopupBtnIndex.BtnTicket, isGreyedOut: true);     // it would cost what it gives
        price.AdvertFailed += () =>
        {
            IsMovieAd = false;
            Particles(window).Active = false;
            window.SetBtn_Lock(PopupBtnIndex.Btn1, isGreyedOut: true);
        };
        yield return price;
        if (price.IsPaid)
            MovieAdsReward();
        else
            EndPayout();
    }

    private void MovieAdsReward()
    {
        if (_prizeItem == AppItemKey.appitem_coin)
            AppScene.HeaderMng?.RefreshHeader_Coin(0, 0f);
        AudioExtentions.Play("ui/item");
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.S, GlobalText.Get_Common("Info_Title"), Body, "btn_close", (PopupCallback _) => EndPayout());
        Node icon = window.TemplateObject!.Part("AppItemIcon");
        (icon.LocalPosition, icon.Scale) = (new Vector2(-206f, 13f), Vector2.One);      // in this low popup they are side by side
        Node text = window.TemplateObject!.Part("Text");
        (text.LocalPosition, text.Size) = (new Vector2(190f, 13f), new Vector2(560f, 200f));
        Fill(window, "Roulette_Popup_AdsReward", 2 * _prizeCount, hasParticles: true);
    }

    /// <summary>Closes the popups, and then checks whether another half day has begun.</summary>
    private void EndPayout()
    {
        AudioExtentions.Stop("ui/roulette2", 0f);
        GC_PopupController.PopupClose(isAll: true);
        if (AppScene.HeaderMng is { } header)
        {
            header.RefreshHeader_UserRank(isHomeMode: true, 0, 0f);
            header.RefreshHeader_Stores();
        }
        Wait(BackInFrontSeconds, () =>
        {
            ChangeBaseParent(PopupController.enumTargetParentPanel.Front, 0f);
            IsBusy = false;
            AllowLeaving(true);
            RouletteTime.timeCheckPre();
        });
    }
}
