using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>What happens on a tap on a stage: it offers the story, asks for a key, shows the rank that is missing, or says why it is closed.</summary>
public sealed partial class SM_StorySelect
{
    internal const string FourLamps = "8_11";
    private const string Celebration = "statusup_popup";

    /// <summary>The celebration of a rank, while it is open.</summary>
    public Node? goMissionClear { get; private set; }

    /// <summary>The back key closes the celebration.</summary>
    bool IBackKeyScene.CloseByBackKey()
    {
        if (!goMissionClear.Exists())
            return false;
        goMissionClear.Get<QuotaAchieved_Mng>()?.CloseByBackKey();
        return true;
    }

    public void OnClickStageCell(string stage, bool isGoToCell, bool isAnimation)
    {
        if (Progress.GetStoryNormalStage_Json(stage) is not { } record)
            return;
        bool isOpen = record.Release >= StageReleaseLevel.New;
        if (isOpen)
        {
            Focus = stage;
            if (isGoToCell)
                Run(GoToSelectCell(isAnimation));
        }
        if (isOpen && !StageBundles.IsWritten(stage))
            ShowNotice("Stage_ToCome");
        else if (isOpen)
            OfferStage(stage, needsKey: record is { Release: StageReleaseLevel.New, FreeStage: false });
        else if (record.Release == StageReleaseLevel.NeedsRank && record.FromStages.Exists(from => Progress.GetStatusOfStage(from.FromStageNo) == enumStageStatus.Clear))
        {
            PlaySound("button");
            ShowPopup_Mission(stage);
        }
        else
            ShowNotice("Chapter_Unopened");
        UpdateDisplayingStageCells();
    }

    /// <summary>Asks whether the player wants to read a stage that costs no key.</summary>
    public void ShowPopup_UnLockStage(string stage)
    {
        PopUp_Common popup = GC_PopupController.ShowPopupTemplate(Popup.S, GlobalText.Text_Info_Title, Template.Of("PopUp_StageSelect_UnLockStage"),
            GlobalText.Text_btn_cancel, Get_UIText("Btn_Read"), (PopupCallback button) =>
            {
                if (button == PopupCallback.Button1)
                {
                    StartNormalStory(stage);
                    return;
                }
                UpdateDisplayingStageCells();
                GC_PopupController.PopupClose(isAll: true);
            });
        Node text = popup.Node.Part("Fields/Body/PopUp_StageSelect_UnLockStage/Body/TextCenter");
        text.Get<Text>()!.Value = Get_UIText("NextStage_Tutorial");
        text.Part<Text>("Text_StageName").Value = Get_UIText("Popup_StageName") + TitleOf(stage);
    }

    /// <summary>Offers to spend a key. A player who has none is told where to get more, and what he can read without one.</summary>
    public void CheckStoryKey(string stage)
    {
        json_StoryKey keys = StoryKeyManager.GetStoryKey;
        if (keys is { TimeKey: <= 0, StockFree: <= 0, StockPurchase: <= 0 })
        {
            PopUp_Common more = GC_PopupController.ShowPopupTemplate(Popup.M, GlobalText.Text_Info_Title, Template.Of("PopUp_StoryKey_plus"),
                GlobalText.Text_btn_cancel, (PopupCallback _) =>
                {
                    UpdateDisplayingStageCells();
                    GC_PopupController.PopupClose();
                });
            string free = StorySelect_SpecialStageController.UnreadTitles;
            more.TemplateObject!.Get<PopUp_StoryKey_plus>()!.SetText_BodyField(
                Get_UIText("Info_DontEnoughKey") + (free == "" ? "" : Get_UIText("Info_FreeStories").Replace("%A", free, StringComparison.Ordinal)));
            return;
        }
        PopUp_StoryKey body = null!;
        PopUp_Common popup = GC_PopupController.ShowPopupTemplate(Popup.S, GlobalText.Text_Info_Title, Template.Of("PopUp_StoryKey"),
            GlobalText.Text_btn_cancel, Get_UIText("Btn_Read"), (PopupCallback button) =>
            {
                if (button != PopupCallback.Button1)
                {
                    GC_PopupController.PopupClose();
                    return;
                }
                ShowConnectingView(show: true, blurOnePlay: false);
                CheckInternetAndNTPtime(now => body.UseKey(stage, now!.Value));
            });
        body = popup.TemplateObject!.Get<PopUp_StoryKey>()!;
        body.InitSetting(stage, Get_UIText("Popup_StageName"));
    }

    public void OnClickShowHint(StoryStatus stage)
    {
        if (stage.StoryNo == FourLamps)
            OnClickShowEndFlag();
        else
            GC_PopupController.ShowPopupText(Popup.S, Get_UIText("Hint_Title"), stage.StoryHint.BreakLineReplacement(), GlobalText.Text_btn_close, PopupCloseMode.AutoSingle);
    }

    [FromContent]
    public void OnClickShowEndFlag() => PopUp_StageSelectEndFlag.Open(Get_UIText("Popup_EndFlg_01"));

    /// <summary>For a stage that needs a rank: shows how much is missing, or unlocks it.</summary>
    public void ShowPopup_Mission(string stage)
    {
        if (displayingStoryCellViewsList.Find(cell => cell.this_StoryStatus.StoryNo == stage) is not { } cell
            || !int.TryParse(cell.this_StoryStatus.MissionLv, NumberStyles.None, CultureInfo.InvariantCulture, out int needed))
            return;
        int rank = UserInfoManager.GetUserInfo.Lv;
        bool isMet = rank >= needed;
        PopUp_Common popup = GC_PopupController.ShowPopupTemplate(Popup.S, GlobalText.Text_Info_Title, Template.Of("PopUp_StoryMission"),
            isMet ? "" : GlobalText.Text_btn_close, Get_UIText(isMet ? "Btn_UnLock" : "Btn_GoWork"), (PopupCallback button) =>
            {
                if (button == PopupCallback.Button1)
                    GoToWork();
                GC_PopupController.PopupClose();
            });
        var body = popup.TemplateObject!.Get<PopUp_StoryMission>()!;
        body.InitPopup(Get_UIText(isMet ? "Mission_UnlockingLV_Meet" : "Mission_UnlockingLV_NotMeet"), needed, rank, isMet: true);      // yellow either way
        if (!isMet)
            return;
        popup.NewPopupCallBack((_, _) => GC_PopupController.PopupClose(isAll: true, cell.LVUnLockingAnime), PopupCloseMode.Manual);
        popup.RunAfterOpenAnimationEnds = () =>
        {
            IDisposable taps = Taps.Block(popup);       // not before: another popup may cover this one while it opens
            body.ClearAnimation(() =>
            {
                taps.Dispose();
                MissionClear();
            });
        };
    }

    /// <summary>Plays 小滿's celebration of the rank, if the bundle has one.</summary>
    public void MissionClear()
    {
        if (AssetBundleLoader.Load<Template>(Celebration, $"Popup/{Celebration}/QuotaAchieved_Popup") is not { } template)
            return;
        goMissionClear = template.Create(GC_PopupController.goCanvasPopup);
        goMissionClear.Get<QuotaAchieved_Mng>()!.PlayAnimation(() => { });
    }

    private void OfferStage(string stage, bool needsKey)
    {
        AudioExtentions.Play("ui/storypera");
        if (needsKey)
            CheckStoryKey(stage);
        else
            ShowPopup_UnLockStage(stage);
    }

    private void GoToWork()
    {
        GlobalData.MiniGame_Mode = MiniGameMode.TapJob;
        SceneLoadManager.Instance?.LoadScene(SceneName.MiniGame);
    }

    private void ShowNotice(string text)
    {
        AppScene.instance?.ShowOverflowNotice(Get_UIText(text));
        PlaySound("cancel");
    }

    internal static string TitleOf(string stage) =>
        StageDataManager.SODB_StoryStatus.SODataBase.Find(row => row.StoryNo == stage)?.StoryTitle
            .Replace("@", "", StringComparison.Ordinal).Replace(" ", "", StringComparison.Ordinal) ?? "";
}
