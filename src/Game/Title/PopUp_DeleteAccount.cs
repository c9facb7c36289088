using System.Collections;
using System.Numerics;
using Game.App;
using Game.Backend;
using Game.Framework;
using Game.Ui;

namespace Game.Title;

/// <summary>Deletes the player's account after two confirmations, with all data on the servers and on this machine except the backup file.</summary>
public sealed class PopUp_DeleteAccount : ExtendedBehaviour<SM_Title>
{
    private const double StepLimitSeconds = 30;
    private const string Tag = "appcommon";
    private const string Sheet = "AppCommon_DataLinkage";

    // Set by the template
    public Toggle[] toggles = [];
    public UIButton Btn_Yes = null!;
    public UIButton Btn_BackButton = null!;
    public Image _Image_BtnYes = null!;
    public Node CheckMark = null!;

    private Node? _popup;

    private static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    /// <param name="popup">Its own node, which is needed to close it.</param>
    public void Init(Node popup)
    {
        TextLoader.Caches(Tag, Sheet);
        Btn_Yes.Clicked += OnClickYesBtn;
        Btn_BackButton.Clicked += OnClickBackBtn;
        _popup = popup;
    }

    /// <summary>The button stays enabled: without consent it explains what is missing.</summary>
    [FromContent]
    public void OnToggleChanged()
    {
        PlaySound("button");
        CheckMark.Active = toggles[0].IsOn;
        bool isAnyOn = toggles.Any(toggle => toggle.IsOn);
        _Image_BtnYes.Color = isAnyOn ? Color.White : GlobalColor.Greyed;
        if (isAnyOn)
            Btn_Yes.Interactable = true;
    }

    public void OnClickBackBtn()
    {
        SM_Title title = SceneManager;
        GC_PopupController.CloseCustomPopup(ref _popup);
        PlaySound("cancel");
        title.Tap_menuBtn();
    }

    public void OnClickYesBtn()
    {
        if (!toggles[0].IsOn)
        {
            AppScene.instance?.ShowOverflowNotice(Words("DeleteAccountNoCheck"));
            PlaySound("cancel");
            return;
        }
        PlaySound("ok");
        Node.Scale = Vector2.Zero;
        GC_PopupController.ShowPopupTemplate(Popup.S, Words("DeleteAccountTitle"), Template.Of("PopUp_DeleteAccountConfirm"), "btn_close",
            Words("DeleteAccountExecutionButton"), (PopupCallback button) =>
        {
            if (button == PopupCallback.Button1)
            {
                Run(ExecDelete());
                return;
            }
            PlaySound("cancel");
            GC_PopupController.PopupClose(isAll: false, () => Node.Scale = Vector2.One);
        });
    }

    private static string Words(string key) => TextLoader.LoadText(Tag, Sheet, key).BreakLineReplacement();

    /// <summary>Also returns false if the back end does not answer in time.</summary>
    private static IEnumerator RunStep(Func<Action<bool>, IEnumerator> step, Action<bool> then)
    {
        bool? isDone = null;
        Background.Run(step(success => isDone ??= success));
        yield return new _WaitUntil(() => isDone is not null, () => isDone = false, StepLimitSeconds);
        then(isDone == true);
    }

    /// <summary>Deletes the data on the back end first, and then on this machine, so that a failed attempt can be repeated.</summary>
    private IEnumerator ExecDelete()
    {
        ShowConnectingView(show: true, blurOnePlay: false);
        if (AWS_APIManager.GetUserID() == "")
        {
            ShowDeleteFisish();
            yield break;
        }
        bool isDone = false;
        yield return RunStep(done => Backend._RevokeAppleToken(done, PPManager.GetString(PPKey.string_RefreshToken)), success => isDone = success);
        if (isDone)
            yield return RunStep(Backend._UpdateUserDataDeleted, success => isDone = success);
        if (isDone)
        {
            yield return Waits.While(() => NTPTime.WaitStatus == NTPStatus.Waitting);
            if (NTPTime.WaitStatus == NTPStatus.Success)
            {
                PPManager.SetDataTime(PPKey.string_DeletedAt, TrustedNow.Value);
                yield return RunStep(done => Backend.IEnumerator_UpdateUserKeyValueData(PPKey.string_DeletedAt, done), success => isDone = success);
            }
        }
        if (!isDone)
        {
            ShowErrorPopup();
            yield break;
        }
        Backend.isWriteKeyValue = true;
        PPManager.DeleteKey(PPKey.string_CloudSaveId, autoSync: true);
        Backend.isWriteKeyValue = false;
        if (CloudSaveManager.PlayerId != "")
            CloudSaveManager.SignOut();
        PPManager.ClearStore();
        ShowDeleteFisish();
    }

    private void ShowErrorPopup()
    {
        ShowConnectingView(show: false, blurOnePlay: false);
        GC_PopupController.ShowPopupText(Popup.S, Words("DeleteAccountTitle"), GlobalText.Text_DBError_ConnectionErr.BreakLineReplacement(), "btn_close",
            (PopupCallback _) => CloseAll());
    }

    private void ShowDeleteFisish()
    {
        ShowConnectingView(show: false, blurOnePlay: false);
        if (Tree.Find("Text_Id")?.Get<Text>() is { } label)
            label.Value = $"ID:{CloudSaveManager._SyncUserID}";
        GC_PopupController.ShowPopupText(Popup.S, Words("DeleteAccountTitle"), Words("DeleteAccountFinish"), "btn_close", (PopupCallback _) =>
        {
            CloseAll();
            Device.Current.Quit();
        });
    }

    private void CloseAll()
    {
        PlaySound("cancel");
        GC_PopupController.CloseCustomPopup(ref _popup);
        GC_PopupController.PopupClose(isAll: true);
    }
}
