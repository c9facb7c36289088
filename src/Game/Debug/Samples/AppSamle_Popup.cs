using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;

namespace Game.Debug;

/// <summary>Popups. Most code needs no more than the first sample; the others show what else is possible.</summary>
public sealed class AppSamle_Popup : ExtendedBehaviour<SM_AppSamle>
{
    private const string Ticket = AppItemKey.appitem_adskip;
    private const float ChangeSeconds = 1f;

    private static readonly (string Name, Popup Size, string Header, string Body, string First, string Next)[] Sizes =
    [
        ("L", Popup.L, "PopupType.L", "ポップアップL@[閉じる]で全てのポップアップを破棄@[Add Popupo]でポップアップを重ねて表示@※重ねて表示できるのは一段のみ", "Add Popupo", "M"),
        ("M", Popup.AddM, "PopupType.AddM", "ポップアップM@[閉じる]で全てのポップアップを破棄@※既に重ねて表示している場合は、破棄して新規ポップアップ生成", "Add Popupo", "S"),
        ("S", Popup.AddS, "PopupType.AddS", "ポップアップS@[戻る]で現在のポップアップを破棄", "戻る", ""),
    ];

    /// <summary>What can be changed on an open popup. Where a button is changed, it is the first one.</summary>
    private static readonly (string Name, Action<PopUp_Common> Change)[] Changes =
    [
        (nameof(PopUp_Common.SetText_BodyField), window => window.SetText_BodyField("Descriptio@Descriptio")),
        (nameof(PopUp_Common.ChangeTextAnchor_TextCanter), window => window.ChangeTextAnchor_TextCanter(TextAlign.TopLeft)),
        (nameof(PopUp_Common.SetBtn), window => window.SetBtn(PopupBtnIndex.Btn1, "ボタンに表示するテキスト")),
        (nameof(PopUp_Common.SetBtn_TextProperties), window => window.SetBtn_TextProperties(PopupBtnIndex.Btn1, 24f, 0.7f)),
        (nameof(PopUp_Common.SetBtn_ImageChange), window => window.SetBtn_ImageChange(PopupBtnIndex.Btn1, "button_lacquer")),
        (nameof(PopUp_Common.SetBtn_NotActive), window => window.SetBtn_NotActive(PopupBtnIndex.Btn1)),
        (nameof(PopUp_Common.SetBtn_Active), window => window.SetBtn_Active(PopupBtnIndex.Btn1)),
        (nameof(PopUp_Common.SetBtn_Lock), window => window.SetBtn_Lock(PopupBtnIndex.Btn1, isGreyedOut: true, overlapText: "テキスト")),
        (nameof(PopUp_Common.SetBtn_Enable), window => window.SetBtn_Enable(PopupBtnIndex.Btn1, false)),
        (nameof(PopUp_Common.SetBtn_MovieAds), window => window.SetBtn_MovieAds()),
        (nameof(PopUp_Common.SetBtn_Ticket), window => window.SetBtn_Ticket("2", "1")),
        (nameof(PopUp_Common.SetImage_BodyField), window => window.SetImage_BodyField(Assets.Sprite("ui/lantern"))),
        (nameof(PopUp_Common.SetTemplates_BodyField), window => window.SetTemplates_BodyField("SmpleTemplate")),
        (nameof(PopUp_Common.TemplateObject_Destroy), window => window.TemplateObject_Destroy()),
    ];

    /// <summary>Asks a question and continues with the answer.</summary>
    [FromContent]
    public IEnumerator btn_Ask()
    {
        Answer<bool> answer = GC_PopupController.Ask(GlobalText.Text_Info_Title, "視聴しますか?");
        yield return answer;
        DebugEx.Log(answer ? "yes" : "no");
    }

    /// <summary>Opens popups on top of one another: "L", "M" or "S".</summary>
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

    /// <summary>A popup with a template as its content, which code fills in.</summary>
    [FromContent]
    public void btn_Sample_Popup_Template() => GC_PopupController.ShowPopupTemplate(Popup.L, "Title Popup_Template", Template.Of("SmpleTemplate"), "閉じる")
        .TemplateObject!.Part<Text>("Text_2").Value = "scriptから文字代入";

    /// <summary>Lets the player pay with an advert or a ticket. In the game <see cref="AdvertOrTicket"/> handles all of this.</summary>
    [FromContent]
    public void btn_Ticket_Popup()
    {
        int tickets = Belongings.Held(Ticket);
        PopUp_Common window = null!;
        window = GC_PopupController.ShowPopupText(Popup.AddM, GlobalText.Text_Info_Title, "ポップアップM", "閉じる", (button, isEnabled) =>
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
        window.SetBtn_Ticket($"{tickets}", $"{tickets - 1}");
        if (tickets == 0)
            window.SetBtn_NotActive(PopupBtnIndex.BtnTicket, buttonClickOFF: false);
    }

    /// <summary>A grey button that tells the player why it is locked.</summary>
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

    /// <summary>Fills the common popup part by part.</summary>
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

    /// <summary>Makes all these changes on an open popup, one after another. The header shows the method's name.</summary>
    [FromContent]
    public IEnumerator PopupMethodList()
    {
        PopUp_Common window = GC_PopupController.ShowPopupText(Popup.L, "Title", "Descriptio", "閉じる", "Btn1", (PopupCallback _) => { }, PopupCloseMode.AutoAll);
        foreach ((string name, Action<PopUp_Common> change) in Changes)
        {
            yield return Waits.Seconds(ChangeSeconds);
            if (!window.Exists())
                yield break;
            window.SetText_Header(name);
            change(window);
        }
    }

    /// <summary>Shows a template of its own, without the frame of a popup.</summary>
    [FromContent]
    public void SampleCreatePopup_ShowCustomPopup()
    {
        Node? popup = GC_PopupController.ShowCustomPopup("sample/CustomPopup");
        popup.Part<Button>("btn_close").Clicked += () => GC_PopupController.CloseCustomPopup(ref popup);
    }
}
