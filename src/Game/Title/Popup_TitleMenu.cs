using System.Collections;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Ui;

namespace Game.Title;

/// <summary>The body of the title's menu, with all popups that it opens.</summary>
public sealed partial class Popup_TitleMenu : ExtendedBehaviour
{
    private const int NotAnswered = -2;
    private const double MaintenanceLimitSeconds = 30;
    private const float SwingDegrees = 3f;

    private static readonly Color LabelColor = new(1f, 250 / 255f, 224 / 255f);

    // Set by the template
    public Node _DeleteAccountButton = null!;
    public UIButton _DataLinkageButton = null!;
    public Image _DataLinkageButtonImage = null!;
    public Text _DataLinkageButtoText = null!;

    /// <summary>The tags that hang on the rod and swing when the menu opens.</summary>
    public Node[] Tags = [];

    private int _maintenance = NotAnswered;

    [FromContent]
    public void btn_Cooperation_click() => SceneBaseManager.ShowDataLinkageCaution();

    [FromContent]
    public void btn_Contact_click()
    {
        Node body = Open(Popup.S, "Contact_Title", "Popup_ContactMain").TemplateObject!;
        body.Part<Text>("Btn_Title2/Text").Value = TitleText.Words("Contact_Title2");
        body.Part<Text>("Btn_Title3/Text").Value = TitleText.Words("Contact_Title3");
        body.Part<UIButton>("Btn_Title2").Clicked += btn_Opinion_click;
        body.Part<UIButton>("Btn_Title3").Clicked += btn_ContactForInquiries_click;
    }

    [FromContent]
    public void btn_Opinion_click() => GC_PopupController.ShowPopupText(Popup.S, TitleText.Words("Contact_Title2"), TitleText.Words("Contact_Title2_Info"),
        "btn_close", TitleText.Words("Contact_Title2_btn1"), (PopupCallback button) =>
    {
        GC_PopupController.PopupClose(isAll: button == PopupCallback.Button1);
        if (button == PopupCallback.Button1)
            Button_Official();
    });

    [FromContent]
    public void btn_ContactForInquiries_click()
    {
        Node body = Open(Popup.M, "Contact_Title3", "Popup_Contact").TemplateObject!;
        body.Part<UIButton>("Buttons/Button_Mall").Clicked += btn_Mall_click;
        body.Part<UIButton>("Buttons/Button_help").Clicked += btn_Help_click;
    }

    [FromContent]
    public void btn_Mall_click() => Run(WriteMail());

    [FromContent]
    public void btn_DeleteAccount_click()
    {
        GC_PopupController.PopupClose(isAll: false, () =>
        {
            Node popup = GC_PopupController.ShowCustomPopup("PopUp_DeleteAccount");
            popup.Get<PopUp_DeleteAccount>()!.Init(popup);
        });
    }

    [FromContent]
    public void btn_ClearCache_click() => GC_PopupController.ShowPopupTemplate(Popup.L, TitleText.Words("ClearCache_Title"), Template.Of("Popup_DataRecovery"),
        "btn_close", "btn_ok", (PopupCallback button) =>
    {
        if (button == PopupCallback.Button1)
            Run(RunClearCache());                       // keeps the popup open until everything is deleted
        else
            GC_PopupController.PopupClose();
    });

    [FromContent]
    public void btn_Help_click() =>
        GC_PopupController.ShowPopupTemplate(Popup.L, GlobalText.Get_Common("Header_Text_Help"), Template.Of("Popup_Help"), "btn_close");

    [FromContent]
    public void Button_Twitter() => Device.Current.OpenPage(TitleText.Address("URL_Twitter_Olvan"));

    [FromContent]
    public void Button_Official() => Device.Current.OpenPage(TitleText.Address("URL_OfficialSite"));

    [FromContent]
    public void Button_Youtube() => Device.Current.OpenPage(TitleText.Address("URL_YouTube"));

    [FromContent]
    public void Button_Instagram() => Device.Current.OpenPage(TitleText.Address("URL_Instagram"));

    protected override void OnStart()
    {
        _DeleteAccountButton.Active = false;
        foreach (Node tag in Tags)
            Swing(tag);
        Run(CheckDataLinkageMaintenance());
    }

    private static void Swing(Node tag)
    {
        float rest = tag.Rotation;
        float way = rest < 0f ? SwingDegrees : -SwingDegrees;
        tag.Rotation = rest + way;
        new Sequence(tag)
            .Append(tag.TurnTo(rest - way / 2f, 0.35f, Ease.InOutSine))
            .Append(tag.TurnTo(rest + way / 4f, 0.35f, Ease.InOutSine))
            .Append(tag.TurnTo(rest, 0.35f, Ease.InOutSine));
    }

    private PopUp_Common Open(Popup size, string title, string body) =>
        GC_PopupController.ShowPopupTemplate(size, TitleText.Words(title), Template.Of(body), "btn_close");

    /// <summary>Greys out the tag while saves cannot be moved; a tap then says so. Only this tag waits for the answer.</summary>
    private IEnumerator CheckDataLinkageMaintenance()
    {
        _DataLinkageButton.Interactable = false;
        _maintenance = NotAnswered;
        if (Tree.Tagged(GlobalData.Tag_SceneManager)?.Get<MaintenanceChecker>() is { } checker)
        {
            Run(checker.MaintenanceCheck("DataLinkageMaintenance.json", result =>
            {
                if (_maintenance == NotAnswered)
                    _maintenance = result;
            }));
        }
        else
        {
            _maintenance = MaintenanceChecker.NotReadable;
        }
        yield return new _WaitUntil(() => _maintenance != NotAnswered, () => _maintenance = MaintenanceChecker.NotReadable, MaintenanceLimitSeconds);
        bool isOpen = _maintenance == MaintenanceChecker.DoesNotApply;
        _DataLinkageButton.Interactable = true;
        _DataLinkageButtonImage.Color = isOpen ? Color.White : GlobalColor.Greyed;
        _DataLinkageButtoText.Color = isOpen ? LabelColor : GlobalColor.Greyed;
        _DataLinkageButton.SetListener(isOpen ? btn_Cooperation_click : () => AppScene.instance?.ShowOverflowNotice(TitleText.Words("MaintenanceDataLinkage")));
    }

    /// <summary>An e-mail to the crew contains details of this machine, so the player is asked first.</summary>
    private IEnumerator WriteMail()
    {
        Answer<bool> writes = GC_PopupController.Ask(TitleText.Words("Contact_Title3"), no: "btn_cancel", yes: TitleText.Words("Contact_Title"), size: Popup.L,
            body: Template.Of("PopUp_Contact_Check"));
        PopUp_Contact_Check check = writes.Window.TemplateObject!.Get<PopUp_Contact_Check>()!;
        check.Init(TitleText.Words("Contact_Title4_Info"));
        writes.Window.SetBtn_Sound(PopupBtnIndex.Btn1, "");
        writes.WhyNotNow = () =>
        {
            PlaySound(check.Get_BtnActive() ? "ok" : "cancel");
            return check.Get_BtnActive() ? null : TitleText.Words("Contact_Title4_Overflow");
        };
        yield return writes;
        if (writes)
            SocialManager.Instance?.Call_Mall();
    }

    /// <summary>Deletes all downloads, and then quits, because the game may have used some of them.</summary>
    private IEnumerator RunClearCache()
    {
        using (Taps.Block())
        {
            ShowConnectingView(show: true, blurOnePlay: false);
            yield return Waits.For(done => AssetBundleDownloader.Instance!.AllAssetClearCache(_ => done()));
            yield return Waits.Seconds(0.5f);
            ShowConnectingView(show: false, blurOnePlay: false);
        }
        yield return GC_PopupController.Choose(GlobalText.Text_Info_Title, TitleText.Words("ClearCache_Info2"), ["btn_close"]);
        Device.Current.Quit();
    }
}
