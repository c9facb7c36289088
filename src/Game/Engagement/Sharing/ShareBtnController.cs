using System.Collections;
using Game.App;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Engagement;

/// <summary>Offers what the player has reached to his friends. The first time it pays.</summary>
public sealed class ShareBtnController : ExtendedBehaviour
{
    private const string Bundle = "sns_share";
    private const string AtlasName = "Atlas_SNSShare_Story";
    private const string MainPath_Story = "Story/";
    private const string AnotherEnd = "8_0_osoto";
    private const string PictureOfAnotherEnd = "gameclearshare_8_14";
    private const int ExtraChapter = 9;

    // Set by the template
    public Node? Attention;

    private ShareBtn_Status _status = ShareBtn_Status.NotActive;
    private ShareRewardData_Story? _row;
    private bool _isTapShareButon;

    /// <summary>Where the button stands.</summary>
    public enum ViewMode
    {
        ChapterEnd = 0,
        StageSelect = 1,
        MiniGame = 2,
        Home = 3,
    }

    public enum ShareBtn_Status
    {
        /// <summary>A reward waits.</summary>
        Active_Incentive = 0,
        Active_NotIncentive = 1,

        /// <summary>A tap only says why not.</summary>
        NotChapterClear = 2,
        NotActive = 3,
    }

    public string ThisChapterNo { get; private set; } = "";

    private bool _isReward => _status == ShareBtn_Status.Active_Incentive;

    private static StageDataManager Progress => StageDataManager.Instance!;

    /// <param name="chapter">"1_0", or its number alone, where the extra chapter is the ninth.</param>
    /// <param name="stage">The one that was just played, at a chapter's end.</param>
    public void Set_btnStatus(ViewMode mode, string chapter = "", string stage = "")
    {
        ThisChapterNo = chapter.Contains('_') || chapter == "" ? chapter : chapter == $"{ExtraChapter}" ? "4.5_0" : $"{chapter}_0";
        if (mode == ViewMode.Home)
        {
            BtnUpdate(PPManager.GetBool(PPKey.bool_Home_ShareIncentive) ? ShareBtn_Status.Active_NotIncentive : ShareBtn_Status.Active_Incentive);
            return;
        }
        _row = RowOf(ThisChapterNo);
        bool isReached = mode == ViewMode.ChapterEnd ? Progress.Get_Bool_StageTrueRoute(stage)
            : Progress.Get_ChapterLastStageStatus_True(ThisChapterNo) == enumStageStatus.Clear;
        if (_row is null || !isReached)
            BtnUpdate(_row is not null && mode == ViewMode.StageSelect ? ShareBtn_Status.NotChapterClear : ShareBtn_Status.NotActive);
        else
            BtnUpdate(Progress.Get_SNS_ShareReward(ThisChapterNo) ? ShareBtn_Status.Active_NotIncentive : ShareBtn_Status.Active_Incentive);
    }

    /// <summary>The other end of the story is worth telling, and pays nothing.</summary>
    public void Set_btnStatus_AnotherEnd()
    {
        (ThisChapterNo, _row) = (AnotherEnd, RowOf(AnotherEnd));
        BtnUpdate(_row is null ? ShareBtn_Status.NotActive : ShareBtn_Status.Active_NotIncentive);
    }

    public void BtnUpdate(ShareBtn_Status status)
    {
        _status = status;
        Node.GetOrAdd<Group>().Alpha = status switch
        {
            ShareBtn_Status.NotActive => 0f,
            ShareBtn_Status.NotChapterClear => 0.5f,
            _ => 1f,
        };
        Node.GetOrAdd<Group>().BlocksTaps = status != ShareBtn_Status.NotActive;
        Attention?.Active = _isReward;
        Get<UIButton>()?.mSoundName = status == ShareBtn_Status.NotChapterClear ? UIButton.SoundName.cancel : UIButton.SoundName.button;
    }

    /// <summary>The home's button takes a picture of the room instead.</summary>
    [FromContent]
    public void btn_Share_click()
    {
        if (_status == ShareBtn_Status.NotChapterClear)
            AppScene.instance?.ShowOverflowNotice(Words("SNS_Share_Lock"));
        else if (_status != ShareBtn_Status.NotActive && _row is not null)
            Wait(Waits.For(done => TextLoader.Caches("storyselect", "StorySelect_PopupUI", done)),
                () => Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(ShowPopup_ShareConfirmation, [Bundle, "campaign"]));
    }

    public void ShowPopup_ShareConfirmation()
    {
        ShareRewardData_Story row = _row!;
        Sprite picture = AssetBundleLoader.Load<Sprite>(Bundle, $"{Bundle}/share_atlas/{AtlasName}/{row.Image_name}")!;
        _isTapShareButon = false;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, Words("Title_SNSPopup"), AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/PopUp_SNSShare_Confirmation")!,
            GlobalText.Text_btn_close, Words("Btn_SNSPopup"), (PopupCallback button) => _isTapShareButon = button == PopupCallback.Button1, PopupCloseMode.AutoAll);
        window.TemplateObject!.Get<PopUp_SNSShare_Confirmation>()!.SetImageAndText_Story(picture, row.Value, _isReward ? Words("SNS_Share_Info") : "");
        window.RunAfterCloseAnimationEnds = () =>
        {
            if (_isTapShareButon && ThisChapterNo == AnotherEnd)
                SocialManager.Instance!.call_SNS(PictureOfAnotherEnd, row.Value);
            else if (_isTapShareButon)
                Run(Share(row, picture));
        };
    }

    private static string Words(string key) => TextLoader.LoadText("storyselect", "StorySelect_PopupUI", key);

    private static ShareRewardData_Story? RowOf(string chapter) =>
        TextLoader.Load<ShareRewardData_Story>("storyselect", "StorySelect_ShareReward").Find(row => row.StageNo == chapter);

    private IEnumerator Share(ShareRewardData_Story row, Sprite sprite)
    {
        Photo? photo = null;
        yield return Photographer.Take(sprite, taken => photo = taken);
        ShareMissionController back = ShareMissionController.OfScene!;
        back.MissionCompleteCallback = () =>
        {
            back.MissionCompleteCallback = null;
            if (_isReward)
                Run(ShareReward.Pay(this, row.AddItem, $"share {ThisChapterNo}", Remember));
        };
        yield return SocialManager.Instance!.call_SNS_Re_OLVAN(photo!, row.Value.BreakLineReplacement(), $"{MainPath_Story}{row.Image_name}.png");
    }

    private void Remember()
    {
        Progress.Set_SNS_ShareReward(ThisChapterNo, isTaken: true);
        BtnUpdate(ShareBtn_Status.Active_NotIncentive);
    }

    /// <summary>What there is to say of a chapter.</summary>
    public sealed class ShareRewardData_Story
    {
        public string Key { get; set; } = "";

        /// <summary>'@' breaks its line.</summary>
        public string Value { get; set; } = "";
        public string StageNo { get; set; } = "";
        public string Image_name { get; set; } = "";

        /// <summary>"appitem_coin=300"</summary>
        public string AddItem { get; set; } = "";
    }
}
