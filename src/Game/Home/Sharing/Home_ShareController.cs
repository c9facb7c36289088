using System.Collections;
using System.Globalization;
using System.Numerics;
using Game.App;
using Game.Engagement;
using Game.Framework;
using Game.Story;
using Game.Ui;

namespace Game.Home;

/// <summary>
/// Shares a picture of the lobby, with a sentence on its back that the player composes from three parts. The first one of each day is rewarded.
/// </summary>
public sealed class Home_ShareController : ExtendedBehaviour<SM_Home>
{
    private const string Tag = "home";
    private const string Bundle = "sns_share";
    private const string DailyReward = "Home_Daily_ShareReward";
    private const float SecondsToCalmDown = 0.4f;

    // Set by the template
    public Node ShareFrames = null!;
    public Text[] List_ShareTextOb = [];
    public Node Image_Reward = null!;
    public Text Text_RewardNum = null!;

    private SharePhrases? _phrases;
    private string _sentence = "";

    public bool IsOpen => Node.Active;

    private static bool IsPaid => PPManager.GetBool(PPKey.bool_Home_ShareIncentive);

    /// <summary>The start of the game's current day, since there is one reward per day.</summary>
    private static string Morning => PPManager.GetDataTime(PPKey.string_DailyMission_ResetDate)?.ToString("s", CultureInfo.InvariantCulture) ?? "";

    private static string Reward => TextLoader.Load<ShareRewardData>(Tag, "Zuv_Home_ShareReward").Find(row => row.Key == DailyReward)!.AddItem;

    private List<CharaAnimationBase> People => SceneManager.Character.GetAllBelow<CharaAnimationBase>();

    /// <summary>Hides the buttons, freezes everybody, and frames the picture.</summary>
    public void btn_Share_Click()
    {
        Node.Active = true;
        Wait(SecondsToCalmDown, Pose);
        SceneManager.ShowRoomOnly(true);
        OnScreenChanged();
        Text_RewardNum.Value = $"×{Present.Of(Reward).Count}";
        Image_Reward.Active = !IsPaid;
        if (_phrases is null)
        {
            _phrases = new SharePhrases(TextLoader.Load<ShareText>(Tag, "Zuv_Home_ShareText"));
            _phrases.Draw(World.Current.Chance);
            Write();
        }
        Node.Fade(0f, 1f, 0.25f);
    }

    protected override void OnScreenChanged()
    {
        Vector2 size = Screen.Size;
        ShareFrames.SizeDelta = size.Y >= size.X * 9f / 16f ? new Vector2(size.X, size.X * 9f / 16f) : new Vector2(size.Y * 16f / 9f, size.Y);
    }

    [FromContent]
    public void Btn_Close_Click()
    {
        Node.Active = false;
        SceneManager.ShowRoomOnly(false);
        SceneManager.ShowPresentBtn();
        People.ForEach(person => person.setAnimRestart());
    }

    [FromContent]
    public void btn_TextChange() => Run(ChooseWords());

    [FromContent]
    public void btn_Share_click_popup() => Run(TakePicture());

    private static string UIText(string key) => TextLoader.LoadText(Tag, "Zuv_Home_UIText", key);

    /// <summary>Freezes everybody with open eyes.</summary>
    private void Pose()
    {
        if (!IsOpen)
            return;
        foreach (CharaAnimationBase person in People)
        {
            person.skanime.Stop(Gesture.EyeTrack, mixSeconds: 0f);
            person.setAnimPause();
        }
    }

    private IEnumerator ChooseWords()
    {
        Answer<bool> takes = GC_PopupController.Ask(UIText("Title_SNSWordPopup"), no: "btn_close", yes: "btn_ok", size: Popup.M,
            body: Template.Of("Popup_SNSShare_TextSelect"));
        takes.Window.TemplateObject!.Get<PopUp_SNSShare_TextSelect>()!.init(_phrases!);
        yield return takes;
        if (takes)
            Write();
    }

    private void Write()
    {
        for (int group = 0; group < List_ShareTextOb.Length; group++)
            List_ShareTextOb[group].Value = _phrases!.Chosen(group);
    }

    /// <summary>Takes a picture without the interface, shows it, and shares it if the player confirms.</summary>
    private IEnumerator TakePicture()
    {
        Photo photo;
        using (Taps.Block())
        {
            Group page = Node.GetOrAdd<Group>();
            page.Alpha = 0f;
            TouchEffect.TouchEffectInstance?.Clear();
            yield return Photographer.Redraw();
            photo = Photographer.Take();
            page.Alpha = 1f;
        }
        _sentence = UIText("Text_SNS_template").Replace("%A", string.Concat(List_ShareTextOb.Select(part => part.Value)), StringComparison.Ordinal).BreakLineReplacement();
        Answer<bool> shares = GC_PopupController.Ask(UIText("Title_SNSPopup"), no: "btn_close", size: Popup.L,
            yes: TextLoader.LoadText(Tag, "Zuv_Home_Button", "btn_Popup_SNS"),
            body: AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/PopUp_SNSShare_Confirmation"));
        shares.Window.SetBtn_Sound(PopupBtnIndex.Btn1, "button");
        shares.Window.TemplateObject!.Get<PopUp_SNSShare_Confirmation>()!.SetImageAndText_Home(photo, _sentence,
            UIText(IsPaid ? "Text_SNS_Info_After" : "Text_SNS_Info_Before"), edited => _sentence = edited);
        yield return Waits.While(() => shares.Window.Exists());
        if (shares)
            yield return Share(photo);
    }

    private IEnumerator Share(Photo photo)
    {
        ShareMissionController back = ShareMissionController.OfScene!;
        back.MissionCompleteCallback = () =>
        {
            back.MissionCompleteCallback = null;
            if (!IsPaid)
                Run(ShareReward.Pay(Reward, $"share home {Morning}", Remember));
        };
        yield return SocialManager.Instance!.call_SNS_Re_OLVAN(photo, _sentence);
    }

    private void Remember()
    {
        PPManager.SetBool(PPKey.bool_Home_ShareIncentive, true, autoSync: true);
        Image_Reward.Active = false;
        SceneManager.home_subbtn_share.Set_btnStatus(ShareBtnController.ViewMode.Home);
    }

    private sealed class ShareRewardData
    {
        public string Key { get; set; } = "";

        /// <summary>"appitem_coin=100"</summary>
        public string AddItem { get; set; } = "";
    }
}
