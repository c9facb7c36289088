using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Debug;

/// <summary>Windows. Most need no more than the first sample; the others show what there is besides.</summary>
public sealed class AppSamle_Popup : ExtendedBehaviour<SM_AppSamle>
{
    private const string Ticket = AppItemKey.appitem_adskip;

    private static readonly (string Name, Popup Size, string Header, string Body, string First, string Next)[] Sizes =
    [
        ("L", Popup.L, "PopupType.L", "ポップアップL@[閉じる]で全てのポップアップを破棄@[Add Popupo]でポップアップを重ねて表示@※重ねて表示できるのは一段のみ", "Add Popupo", "M"),
        ("M", Popup.AddM, "PopupType.AddM", "ポップアップM@[閉じる]で全てのポップアップを破棄@※既に重ねて表示している場合は、破棄して新規ポップアップ生成", "Add Popupo", "S"),
        ("S", Popup.AddS, "PopupType.AddS", "ポップアップS@[戻る]で現在のポップアップを破棄", "戻る", ""),
    ];

    /// <summary>Asks, and goes on with the answer.</summary>
    [FromContent]
    public IEnumerator btn_Ask()
    {
        Answer<bool> answer = GC_PopupController.Ask("Info_Title", "視聴しますか?");
        yield return answer;
        DebugEx.Log(answer ? "yes" : "no");
    }

    /// <summary>Windows over windows: "L", "M" or "S".</summary>
    [FromContent]
    public void btn_Sample_Popup(string type)
    {
        (string name, Popup size, string header, string body, string first, string next) = Array.Find(Sizes, size => type.StartsWith(size.Name, StringComparison.Ordinal));
        if (name is null)
            return;
        GC_PopupController.ShowPopupText(size, header, body, "閉じる", first, button =>
        {
            if (button == PopupCallback.ButtonClose)
                GC_PopupController.PopupClose(isAll: true);
            else if (next == "")
                GC_PopupController.PopupClose();
            else
                btn_Sample_Popup(next);
        });
    }

    /// <summary>A body of one's own, which code fills.</summary>
    [FromContent]
    public void btn_Sample_Popup_Template() => GC_PopupController.ShowPopupTemplate(Popup.L, "Title Popup_Template", Template.Of("SmpleTemplate"), "閉じる")
        .TemplateObject!.Part<Text>("Text_2").Value = "scriptから文字代入";

    /// <summary>An advert or a ticket pays. In the game <see cref="AdvertOrTicket"/> does all of this.</summary>
    [FromContent]
    public void btn_Ticket_Popup()
    {
        int TicketCount = Belongings.Held(Ticket);
        PopUp_Common window = null!;
        window = GC_PopupController.ShowPopupText(Popup.AddM, "Info_Title", "ポップアップM", "閉じる", (button, isEnabled) =>
        {
            switch (button)
            {
                case PopupCallback.BtnTicket when isEnabled:
                    AppItemMnager.RemoveItemValue(Ticket, 1, sync: true);
                    GC_PopupController.PopupClose();
                    break;
                case PopupCallback.BtnTicket:
                    GC_AppScene.ShowOverflowNotice(GlobalText.Get_Common("ShortOfTicket"));
                    window.TapReaction(true);
                    break;
                case PopupCallback.BtnMovieAds:
                    TulmarAdsManager.Instance!.PlayMovieAds(enumRewardAdType.Minigame);
                    window.TapReaction(true);
                    break;
                default:
                    GC_PopupController.PopupClose(isAll: true);
                    break;
            }
        });
        window.SetBtn_MovieAds();
        window.SetBtn_Ticket($"{TicketCount}", $"{TicketCount - 1}");
        if (TicketCount == 0)
            window.SetBtn_NotActive(PopupBtnIndex.BtnTicket, buttonClickOFF: false);
    }

    /// <summary>A button that is grey and says why.</summary>
    [FromContent]
    public void btn_OverflowNotice_Popup()
    {
        PopUp_Common window = null!;
        window = GC_PopupController.ShowPopupText(Popup.M, "PopupType.AddS", "ポップアップS", "閉じる", "切り替え", (button, isEnabled) =>
        {
            if (button == PopupCallback.ButtonClose || isEnabled)
            {
                GC_PopupController.PopupClose();
                return;
            }
            GC_AppScene.ShowOverflowNotice("XXXXが足りないの表示");
            window.TapReaction(true);
        });
        window.SetBtn_NotActive(PopupBtnIndex.Btn1, buttonClickOFF: false);
    }

    /// <summary>The common window, filled part by part.</summary>
    [FromContent]
    public void SampleCreatePopup_Custom()
    {
        PopUp_Common window = GC_PopupController.ShowPopup<PopUp_Common>(PopupViewMode.Overwrite, "PopUp_CommonS")!;
        window.SetText_Header("HeaderTest");
        window.SetText_BodyField(string.Join("@@", Enumerable.Repeat("船上供三餐。本名留在碼頭，上船的人拿一個節氣。鵝說：嘎。", 12)));
        window.SetBtn(PopupBtnIndex.BtnClose, "Close");
        window.SetBtn(PopupBtnIndex.Btn1, "OK");
        window.NewPopupCallBack((_, _) => { });
    }

    /// <summary>A whole screen of its own, beside the windows.</summary>
    [FromContent]
    public void SampleCreatePopup_ShowCustomPopup()
    {
        Node? popup = GC_PopupController.ShowCustomPopup("sample/CustomPopup");
        popup.Part<Button>("btn_close").Clicked += () => GC_PopupController.CloseCustomPopup(ref popup);
    }
}
