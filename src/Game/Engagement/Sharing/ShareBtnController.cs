using System.Collections;
using Game.App;
using Game.Framework;
using Game.MiniGame;
using Game.Story;
using Game.Ui;

namespace Game.Engagement;

/// <summary>Shares the player's progress with his friends. The first time is rewarded.</summary>
public sealed class ShareBtnController : ExtendedBehaviour
{
    private const string Bundle = "sns_share";
    private const string AnotherEnd = "8_0_osoto";
    private const string PictureOfAnotherEnd = "gameclearshare_8_14";

    // Set by the template
    public Node? Attention;

    /// <summary>The mark for outfits of the mini-game, which are rewarded with coins.</summary>
    public Node? Coin_Attention;

    private ShareBtn_Status _status = ShareBtn_Status.NotActive;
    private ViewMode _mode;
    private SharedPicture? _picture;
    private bool _isTapShareButon;

    /// <summary>The screen with the button.</summary>
    public enum ViewMode
    {
        ChapterEnd = 0,
        StageSelect = 1,
        MiniGame = 2,
        Home = 3,
    }

    public enum ShareBtn_Status
    {
        /// <summary>There is a reward.</summary>
        Active_Incentive = 0,
        Active_NotIncentive = 1,

        /// <summary>A tap only explains why sharing is not possible.</summary>
        NotChapterClear = 2,
        NotActive = 3,
    }

    public string ThisChapterNo { get; private set; } = "";

    private bool _isReward => _status == ShareBtn_Status.Active_Incentive;

    private static StageDataManager Progress => StageDataManager.Instance!;

    /// <param name="chapter">"1_0", or only the number, in which case the extra chapter comes after all others.</param>
    /// <param name="stage">The stage that was just played, at the end of a chapter.</param>
    /// <param name="skinId">The outfit shown in the mini-game.</param>
    public void Set_btnStatus(ViewMode mode, string chapter = "", string stage = "", string skinId = "")
    {
        _mode = mode;
        if (mode == ViewMode.MiniGame)
        {
            _picture = PictureOfSkin(skinId);
            bool pays = _picture is { Reward.Length: > 0 } && MiniGameEx.GetSkinStatus(skinId) == "1";
            BtnUpdate(_picture is null ? ShareBtn_Status.NotActive : pays ? ShareBtn_Status.Active_Incentive : ShareBtn_Status.Active_NotIncentive);
            return;
        }
        ThisChapterNo = chapter.Contains('_') || chapter == "" ? chapter : chapter == $"{SM_StoryGame.ExtraChapter}" ? StageId.ExtraChapter : $"{chapter}_0";
        if (mode == ViewMode.Home)
        {
            BtnUpdate(PPManager.GetBool(PPKey.bool_Home_ShareIncentive) ? ShareBtn_Status.Active_NotIncentive : ShareBtn_Status.Active_Incentive);
            return;
        }
        _picture = PictureOf(ThisChapterNo);
        bool isReached = mode == ViewMode.ChapterEnd ? Progress.Get_Bool_StageTrueRoute(stage)
            : Progress.Get_ChapterLastStageStatus_True(ThisChapterNo) == enumStageStatus.Clear;
        if (_picture is null || !isReached)
            BtnUpdate(_picture is not null && mode == ViewMode.StageSelect ? ShareBtn_Status.NotChapterClear : ShareBtn_Status.NotActive);
        else
            BtnUpdate(Progress.Get_SNS_ShareReward(ThisChapterNo) ? ShareBtn_Status.Active_NotIncentive : ShareBtn_Status.Active_Incentive);
    }

    /// <summary>For the other ending of the story, which can be shared without a reward.</summary>
    public void Set_btnStatus_AnotherEnd()
    {
        (ThisChapterNo, _picture) = (AnotherEnd, PictureOf(AnotherEnd));
        BtnUpdate(_picture is null ? ShareBtn_Status.NotActive : ShareBtn_Status.Active_NotIncentive);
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
        Coin_Attention?.Active = _isReward;
        Get<UIButton>()?.mSoundName = status == ShareBtn_Status.NotChapterClear ? UIButton.SoundName.cancel : UIButton.SoundName.button;
    }

    /// <summary>Shares the picture. Not used in the lobby, whose button takes a picture of the room instead.</summary>
    [FromContent]
    public void btn_Share_click()
    {
        if (_status == ShareBtn_Status.NotChapterClear)
            AppScene.instance?.ShowOverflowNotice(Words("SNS_Share_Lock"));
        else if (_status != ShareBtn_Status.NotActive && _picture is not null)
            Wait(Waits.For(done => TextLoader.Caches("storyselect", "StorySelect_PopupUI", done)), () =>
            {
                if (!GC_PopupController.isHavePopupShowing)             // otherwise this is a second tap, after the first has opened it
                    Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(ShowPopup_ShareConfirmation, [Bundle, "campaign"]);
            });
    }

    public void ShowPopup_ShareConfirmation()
    {
        SharedPicture shared = _picture!;
        Sprite picture = AssetBundleLoader.Load<Sprite>(Bundle, $"{Bundle}/share_atlas/Atlas_SNSShare_{shared.Folder}/{shared.Name}")!;
        _isTapShareButon = false;
        PopUp_Common window = GC_PopupController.ShowPopupTemplate(Popup.L, Words("Title_SNSPopup"), AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/PopUp_SNSShare_Confirmation")!,
            GlobalText.Text_btn_close, Words("Btn_SNSPopup"), (PopupCallback button) => _isTapShareButon = button == PopupCallback.Button1, PopupCloseMode.AutoAll);
        window.SetBtn_Sound(PopupBtnIndex.Btn1, "button");
        window.TemplateObject!.Get<PopUp_SNSShare_Confirmation>()!.SetImageAndText_Story(picture, shared.Text, _isReward ? Words("SNS_Share_Info") : "");
        window.RunAfterCloseAnimationEnds = () =>
        {
            if (_isTapShareButon && ThisChapterNo == AnotherEnd)
                SocialManager.Instance!.call_SNS(PictureOfAnotherEnd, shared.Text);
            else if (_isTapShareButon)
                Run(Share(shared, picture));
        };
    }

    private string Words(string key) =>
        _mode == ViewMode.MiniGame ? TextLoader.LoadText("minigame", "MiniGame_UI", key) : TextLoader.LoadText("storyselect", "StorySelect_PopupUI", key);

    private static SharedPicture? PictureOf(string chapter) =>
        TextLoader.Load<ShareRewardData_Story>("storyselect", "StorySelect_ShareReward").Find(row => row.StageNo == chapter) is { } row
            ? new SharedPicture("Story", row.Image_name, row.Value, row.AddItem, chapter, () => Progress.Set_SNS_ShareReward(chapter, isTaken: true)) : null;

    private static SharedPicture? PictureOfSkin(string skinId) =>
        TextLoader.Load<ShareRewardData_MiniGame>("minigame", "MiniGame_ShareReward").Find(row => row.skin == skinId) is { } row
            ? new SharedPicture("MiniGame", row.Image_name, row.Share_text, row.AddItem, skinId, () => MiniGameEx.SaveSkinData(skinId, "2")) : null;

    private IEnumerator Share(SharedPicture shared, Sprite sprite)
    {
        Photo? photo = null;
        yield return Photographer.Take(sprite, taken => photo = taken);
        ShareMissionController back = ShareMissionController.OfScene!;
        back.MissionCompleteCallback = () =>
        {
            back.MissionCompleteCallback = null;
            if (_isReward)
                Run(ShareReward.Pay(shared.Reward, $"share {shared.Of}", () => Remember(shared)));
        };
        yield return SocialManager.Instance!.call_SNS_Re_OLVAN(photo!, shared.Text.BreakLineReplacement(), $"{shared.Folder}/{shared.Name}.png");
    }

    private void Remember(SharedPicture shared)
    {
        shared.IsPaid();
        BtnUpdate(ShareBtn_Status.Active_NotIncentive);
    }

    /// <param name="Of">A chapter or an outfit; each is rewarded once.</param>
    /// <param name="IsPaid">Records the reward.</param>
    private sealed record SharedPicture(string Folder, string Name, string Text, string Reward, string Of, Action IsPaid);

    /// <summary>Texts for sharing an outfit.</summary>
    public sealed class ShareRewardData_MiniGame
    {
        public int Index { get; set; }

        public string skin { get; set; } = "";

        public string Title { get; set; } = "";

        /// <summary>'@' is a line break.</summary>
        public string Share_text { get; set; } = "";
        public string Image_name { get; set; } = "";

        /// <summary>The reward, in the format of a chapter's; empty for none.</summary>
        public string AddItem { get; set; } = "";
    }

    /// <summary>Texts for sharing a chapter.</summary>
    public sealed class ShareRewardData_Story
    {
        public string Key { get; set; } = "";

        /// <summary>'@' is a line break.</summary>
        public string Value { get; set; } = "";
        public string StageNo { get; set; } = "";
        public string Image_name { get; set; } = "";

        /// <summary>"appitem_coin=300"</summary>
        public string AddItem { get; set; } = "";
    }
}
