using System.Globalization;
using Game.App;
using Game.Framework;

namespace Game.Engagement;

/// <summary>How the player has paid.</summary>
public enum PaidBy
{
    Nothing = 0,
    Advert = 1,
    Ticket = 2,
}

/// <summary>
/// A popup for paying with an advert or a ticket. A routine waits for it: <c>var price = AdvertOrTicket.Ask(enumRewardAdType.Minigame, text); yield return
/// price;</c>, and then <c>if (price.IsPaid)</c>. It takes the ticket and shows the advert itself; if there is no advert, or the player closes it early, he can
/// choose again. The popup closes before the result is available, so the next one can open right away.
/// </summary>
public sealed class AdvertOrTicket : IWait
{
    private readonly enumRewardAdType _kind;
    private readonly Action? _buys;
    private bool _isOver;

    private AdvertOrTicket(enumRewardAdType kind, PopUp_Common window, Action? buys)
    {
        (_kind, Window, _buys) = (kind, window, buys);
        window.NewPopupCallBack(Choose, PopupCloseMode.Manual);
        window.Button_BackgroundCloseinteractable = false;
        int tickets = Tickets;
        window.SetBtn_Ticket(Text(tickets), Text(tickets - 1));
        if (tickets < 1)
            window.SetBtn_NotActive(PopupBtnIndex.BtnTicket, buttonClickOFF: false);

        static string Text(int count) => count.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Raised when no advert was available. The player has been told.</summary>
    public event Action? AdvertFailed;

    /// <summary>More can be added to it until the next frame.</summary>
    public PopUp_Common Window { get; }

    public PaidBy PaidBy { get; private set; }

    public bool IsPaid => PaidBy != PaidBy.Nothing;

    public bool IsOver => _isOver || !Window.Exists();

    /// <summary>Returns why the player cannot pay now; null when he can.</summary>
    public Func<string?>? WhyNotNow { get; set; }

    private static int Tickets => Belongings.Held(AppItemKey.appitem_adskip);

    /// <param name="line">Smaller text below.</param>
    /// <param name="buys">Saves what the player gets, in the same transaction as the ticket.</param>
    public static AdvertOrTicket Ask(enumRewardAdType kind, string text, string line = "", Action? buys = null) =>
        Open(kind, line == "" ? text : $"{text}@<size=34>{line}</size>", null, buys);

    /// <param name="body">Replaces the text. Its instance is the <see cref="PopUpManager.TemplateObject"/> of the <see cref="Window"/>.</param>
    /// <inheritdoc cref="Ask(enumRewardAdType, string, string, Action?)"/>
    public static AdvertOrTicket Ask(enumRewardAdType kind, Template body, Action? buys = null) => Open(kind, "", body, buys);

    private static AdvertOrTicket Open(enumRewardAdType kind, string text, Template? body, Action? buys)
    {
        PopUp_Common window = ExtendedBehaviour.GC_PopupController.CreateCommonPopup(Popup.M, GlobalText.Text_Info_Title, text, body,
            "btn_cancel", "btn_watchads", null, PopupCloseMode.Manual);
        return new AdvertOrTicket(kind, window, buys);
    }

    private void Choose(PopupCallback button, bool isEnabled)
    {
        Window.TapReaction(true);
        if (button == PopupCallback.ButtonClose)
            End();
        else if (WhyNotNow?.Invoke() is { } reason)
            AppScene.instance?.ShowOverflowNotice(reason);
        else if (button == PopupCallback.Button1)
            ShowAdvert();
        else if (Tickets < 1)
            AppScene.instance?.ShowOverflowNotice(GlobalText.Get_Common("ShortOfTicket"));
        else
            Pay(PaidBy.Ticket);
    }

    private void ShowAdvert()
    {
        if (TulmarAdsManager.Instance is not { } adverts)
            return;
        adverts.MovieAdsCallBack = status =>
        {
            if (status == MovieAdsStatus.Started)
                return;
            adverts.MovieAdsCallBack = null;
            if (IsOver)
                return;
            if (status == MovieAdsStatus.Finished)
                Pay(PaidBy.Advert);
            else if (status == MovieAdsStatus.Failed)
                AdvertFailed?.Invoke();
        };
        adverts.PlayMovieAds(_kind);
    }

    private void Pay(PaidBy means)
    {
        PPManager.TogetherForGood(() =>
        {
            if (means == PaidBy.Ticket)
                Belongings.Take(AppItemKey.appitem_adskip, 1, sync: true);
            _buys?.Invoke();
        });
        PaidBy = means;
        End();
    }

    private void End()
    {
        _isOver = true;
        ExtendedBehaviour.GC_PopupController.Close(Window, isAll: false);
    }
}
