using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;

namespace Game.Title;

/// <summary>Questions for a new player: whether he wants to bring a save from another device, and whether he accepts the terms of use.</summary>
public sealed partial class SM_Title
{
    private const int NotAnswered = -2;
    private const float StampSeconds = 0.2f;

    /// <summary>Whether saves can be moved now, according to the maintenance file.</summary>
    private int _maintenance = NotAnswered;
    private PopUp_Common? _firstRun;

    private static bool IsFirstRun => PPManager.GetInt(PPKey.int_AppFlg_RulesOnUse) == 0;

    private IEnumerator AskNewPlayer(Action pass)
    {
        if (!IsFirstRun)
        {
            pass();
            yield break;
        }
        _maintenance = NotAnswered;
        Run(MaintenanceChecker.MaintenanceCheck("DataLinkageMaintenance.json", result =>
        {
            if (_maintenance == NotAnswered)
                _maintenance = result;
        }));
        yield return new _WaitUntil(() => _maintenance != NotAnswered, () => _maintenance = MaintenanceChecker.NotReadable, StepLimitSeconds);
        HideViews();

        bool isNew = false;
        PopUp_Common window = _firstRun = GC_PopupController.ShowPopupTemplate(Popup.M, TitleText.Words("AtFirstTitle"), Template.Of("Popup_AtFirst"),
            TitleText.Words("Btn_DataLinkage"), TitleText.Words("Btn_Start"), (PopupCallback button) =>
        {
            if (button == PopupCallback.Button1)
                GC_PopupController.PopupClose(isAll: true, () => isNew = true);
            else
                MoveSave();
        });
        window.Button_BackgroundCloseinteractable = false;
        window.Node.Part("Cross").Active = false;
        window.GetTransform_ButtonField.Get<HorizontalLayout>()!.Spacing = 272f;       // aligns each button with its tag
        window.GetTransform_ButtonField.AnchoredPosition += new Vector2(0f, 66f);
        if (_maintenance != MaintenanceChecker.DoesNotApply)
            window.SetBtn_NotActive(PopupBtnIndex.BtnClose, buttonClickOFF: false);
        yield return Waits.Until(() => isNew || !GC_PopupController.isPopupShowing && !window.Exists());
        if (isNew)
            pass();
    }

    /// <summary>Moves a save from another device. If the player cancels, the question returns.</summary>
    private void MoveSave()
    {
        if (_maintenance == MaintenanceChecker.DoesNotApply)
        {
            buttonAssetBundle.Interactable = true;
            ShowDataLinkagePopup();
        }
        else
        {
            GC_PopupController.ShowPopupText(Popup.S, TitleText.Words("Btn_DataLinkage"), TitleText.Words("MaintenanceDataLinkage"), "btn_close");
        }
    }

    private IEnumerator Check_RulesOnUse(Action pass)
    {
        if (!IsFirstRun)
        {
            pass();
            yield break;
        }
        PlaySound("open");
        bool? isAccepted = null;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, TitleText.Words("RulesOnUse_Popup_Title"), Template.Of("RulesOnUse_Body"),
            TitleText.Words("RulesOnUse_Popup_Btn_Disagree"), TitleText.Words("RulesOnUse_Popup_Btn_Agree"), (PopupCallback button) => isAccepted = button == PopupCallback.Button1);
        window.ButtonAll_Hide();
        window.Button_BackgroundCloseinteractable = false;
        GC_NetworkTextManager.TextFromWeb(TitleText.Address("URL_RulesOnUse"), page =>
        {
            if (window.Exists())
                ShowRules(window, page.Trim());
        });
        yield return Waits.Until(() => isAccepted is not null || !window.Exists());
        if (isAccepted == true)
        {
            using IDisposable taps = Taps.Block();
            yield return Stamp(window);
            PPManager.SetInt(PPKey.int_AppFlg_RulesOnUse, 1, autoSync: true);
            yield return Waits.For(done => GC_PopupController.PopupClose(isAll: true, done));
            pass();
            yield break;
        }
        buttonAssetBundle.Interactable = true;
        if (window.Exists())
            GC_PopupController.ShowPopupText(Popup.S, TitleText.Words("RulesOnUse_Popup_Title"), TitleText.Words("RulesOnUse_Popup_Cancel"), "btn_close", PopupCloseMode.AutoSingle);
    }

    private void ShowRules(PopUp_Common window, string page)
    {
        Node body = window.TemplateObject!;
        body.Part<Text>("ScrollText/Viewport/TextScroll").Value = page;
        body.Part<Text>("TextCenter").Value = TitleText.Words("RulesOnUse_Popup_Notice");
        window.SetBtn_Enable(PopupBtnIndex.BtnClose, true);
        window.SetBtn_Enable(PopupBtnIndex.Btn1, true);
        window.Node.Part("Cross").Active = false;
    }

    /// <summary>Shows the player's thumbprint on the sheet.</summary>
    private static IEnumerator Stamp(PopUp_Common window)
    {
        Image print = window.TemplateObject!.Part<Image>("Stamp/Print");
        print.Node.Scale = new(1.6f);
        print.FadeTo(1f, StampSeconds);
        print.Node.ScaleTo(1f, StampSeconds, Ease.InQuad);
        yield return Waits.Seconds(2 * StampSeconds);       // keeps it on screen for a moment
    }
}
