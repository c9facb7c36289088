using System.Collections;
using Game.App;
using Game.Framework;
using Game.Shop;

namespace Game.MiniGame;

public sealed partial class TimeJobGame_MainManager
{
    /// <summary>Sets up tea and sweets, which shorten waiting times.</summary>
    /// <param name="timeLeft">Returns the remaining time.</param>
    /// <param name="successAction">Saves that this many minutes are cut off. The price is saved together with that.</param>
    public void InitBtnSetting_Gingerale(MiniGameAnime_ItemSelection? selection, Func<DateTime, TimeSpan> timeLeft, Action<int, DateTime> successAction)
    {
        if (selection is null)
            return;
        selection.Setting_BtnItemL(AppItemKey.appitem_gingerale_drink, () => Offer(AppItemKey.appitem_gingerale_drink));
        selection.Setting_BtnItemS(AppItemKey.appitem_gingerale_candy, () => Offer(AppItemKey.appitem_gingerale_candy));

        void Offer(string item) => CheckInternetAndNTPtime(now => Run(AskAndUse(item, now!.Value, timeLeft, successAction)));
    }

    private IEnumerator AskAndUse(string item, DateTime opened, Func<DateTime, TimeSpan> timeLeft, Action<int, DateTime> successAction)
    {
        Answer<bool> agrees = GC_PopupController.Ask(SceneManager.Words("popup_title_useitem"), no: "btn_cancel", yes: "btn_use", size: Popup.M,
            body: Template.Of("UseMultipleItems"));
        UseMultipleItems picker = agrees.Window.TemplateObject!.Get<UseMultipleItems>()!;
        agrees.WhyNotNow = () => picker.ValueCount == 0 ? GlobalText.Get_Common("ShortOfItem") : null;
        picker.Init_TimeSavings(item, timeLeft(opened), isAny =>
        {
            if (isAny)
                agrees.Window.SetBtn_Active(PopupBtnIndex.Btn1);
            else
                agrees.Window.SetBtn_NotActive(PopupBtnIndex.Btn1, buttonClickOFF: false);
        });
        yield return agrees;
        if (agrees)
            CheckInternetAndNTPtime(now => Use(now!.Value));

        void Use(DateTime now)
        {
            TimeSpan left = timeLeft(now);
            if (left <= TimeSpan.Zero)
                return;                                 // it finished while the popup was open
            int count = Math.Min(picker.ValueCount, picker.UsefulFor(left));        // less is left than when he chose
            PPManager.Together(() =>
            {
                successAction(count * picker.ShortenedMinutes, now);
                AppItemMnager.RemoveItemValue(item, count, sync: true);
            });
        }
    }
}
