using System.Collections;
using Game.App;
using Game.Framework;
using Game.Home;
using Game.Ui;

namespace Game.Story;

/// <summary>The side menu, and the modes in which the text goes on by itself.</summary>
public sealed partial class SM_StoryGame
{
    private const float ConfigCloseWidth = 105f;
    private const float ConfigOpenWidth = 1000f;
    private const float WritersOpenWidth = 1130f;           // with two more buttons
    private const float SlideSeconds = 0.2f;

    public Node rtfConfig = null!;                  // set by the scene file

    private Tween? _slide;
    private WholePicture? _wholePicture;
    private Answer<bool>? _leaves;
    private string _pausedMode = "";

    public enum enumTextTapMode
    {
        none = 0,
        auto = 1,
        fast = 2,

        /// <summary>Auto or fast mode while it is interrupted; to the player it looks like none.</summary>
        skip = 3,
    }

    public bool FlgConfigOpen { get; private set; }

    public bool IsWholePictureShown => _wholePicture.Exists();

    public enumTextTapMode SelectTextTapMode { get; set; }

    private Image ConfigBackground => rtfConfig.Get<Image>()!;

    private Group ConfigGroup => rtfConfig.GetOrAdd<Group>();

    private TalkUIController TalkBox => MainController._TalkUI;

    private bool IsTalkShown => SceneObject.CanvasUI?.Find("TalkUI") is { Active: true };

    /// <summary>Called by all buttons of the menu, each with its own name.</summary>
    [FromContent]
    public void ButtonConfig_Click(string name)
    {
        Action? action = name switch
        {
            _ when Is("btn_Config") => ToggleMenu,
            _ when Is("btn_end") => () => Run(AskToLeave(LeaveStage)),
            _ when Is("btn_option") => ShowOptions,
            _ when Is("btn_flag") => SceneObjects.goPanel_Debug.Get<SM_GameDebug>()!.ShowDebugLog,
            _ when Is("btn_skip_to_end") => MainController.SkipToEnd,
            _ when Is("btn_skip") => SkipLines,
            _ when Is("btn_auto") => () => ChooseMode(enumTextTapMode.auto),
            _ when Is("btn_fast") => () => ChooseMode(enumTextTapMode.fast),
            _ when Is("btn_log") => () => TextLogController.ButtonTextLog_Click(fromInfoMenu: false, playSound: true),
            _ when Is("btn_fullscreen") => ShowWholePicture,
            _ => null,
        };
        action?.Invoke();

        bool Is(string button) => name.StartsWith(button, StringComparison.Ordinal);
    }

    /// <summary>Sets how the text goes on. A mode that is on already is switched off.</summary>
    public void TextEventPanelSetting(enumTextTapMode mode)
    {
        SelectTextTapMode = mode == SelectTextTapMode ? enumTextTapMode.none : mode;
        if (SelectTextTapMode is enumTextTapMode.auto or enumTextTapMode.fast)
            TalkBox.chkAutoTalk();
        string mark = SelectTextTapMode == enumTextTapMode.none ? "" : $"btn_{SelectTextTapMode}";
        foreach (Node child in SceneObject.CanvasUI?.Find("TalkUI/TextEventPanel")?.Children ?? [])
            child.Active = mark != "" && child.Name.StartsWith(mark, StringComparison.Ordinal);
    }

    public void cancelAutoMode(bool keep)
    {
        if (keep || SelectTextTapMode is not (enumTextTapMode.auto or enumTextTapMode.fast))
            return;
        TextEventPanelSetting(enumTextTapMode.skip);
        TalkBox.stopAutoTalk();
        TalkUIController.ChangeSpeedText(PPManager.GetFloat(PPKey.float_Option_fTextSpeed_Value));
    }

    /// <summary>Remembers the current mode, to restore it when a menu has closed again.</summary>
    public void setPauseAutoMode()
    {
        if (SelectTextTapMode is enumTextTapMode.auto or enumTextTapMode.fast)
            _pausedMode = SelectTextTapMode.ToString();
    }

    /// <summary>The player has chosen another mode, so the old one is not restored.</summary>
    public void forgetPausedMode() => _pausedMode = "";

    public void replayAutoMode()
    {
        if (Enum.TryParse(_pausedMode, out enumTextTapMode mode) && mode != SelectTextTapMode)
            TextEventPanelSetting(mode);
        _pausedMode = "";
    }

    public void opneConfigMenu(float seconds) => Slide(GlobalGameSetting.isTestAssetbundle ? WritersOpenWidth : ConfigOpenWidth, seconds, Ease.InSine, isOpen: true);

    public void closeConfigMenu(float seconds) => Slide(ConfigCloseWidth, seconds, Ease.OutSine, isOpen: false);

    /// <summary>Closes the menu, even while it is still opening.</summary>
    public void CloseMenu()
    {
        if (FlgConfigOpen || _slide is { IsGone: false })
            closeConfigMenu(SlideSeconds);
    }

    [FromContent]
    public void ButtonHint_Click()
    {
        setPauseAutoMode();
        cancelAutoMode(keep: false);
        CharacterStandingController.characterActiveHide(false);
        InGamePopupController.ShowHint(false);
    }

    /// <summary>Leaves in the middle of the stage. The chart will open there.</summary>
    public void LeaveStage()
    {
        string stage = GlobalGameSetting.Current_Stage;
        GlobalGameSetting.Current_Stage = "";
        SoundController.Play_BGM("no*0.5");
        if (stage.StartsWith("gamecsv_archive", StringComparison.Ordinal))
        {
            MoveTo(SceneName.MiniGame);
            return;
        }
        StageDataManager.Instance?.Set_InterruptionStageNo(stage);
        MoveTo(PPManager.GetInt(PPKey.int_Tutorial_StorySelect) > 9 ? SceneName.StorySelect : SceneName.Title);
    }

    private void ToggleMenu()
    {
        ConfigGroup.Interactable = false;
        IDisposable block = Taps.Block();
        _slide = Tween.Call(Node, 0.1f, () =>
        {
            AudioExtentions.Play(FlgConfigOpen ? "ui/close" : "ui/open");
            if (FlgConfigOpen)
            {
                closeConfigMenu(SlideSeconds);
                return;
            }
            ConfigBackground.Enabled = true;
            cancelAutoMode(keep: false);
            opneConfigMenu(SlideSeconds);
        }).Unscaled().OnKill(block.Dispose);
    }

    private void Slide(float width, float seconds, Ease ease, bool isOpen)
    {
        _slide?.Kill();
        IDisposable block = Taps.Block();
        _slide = rtfConfig.SizeTo(rtfConfig.SizeDelta with { X = width }, seconds, ease).OnDone(() =>
        {
            FlgConfigOpen = isOpen;
            ConfigGroup.Interactable = true;
            ConfigBackground.Enabled = isOpen;
            rtfConfig.Find("btn_Config/Image")?.Rotation = isOpen ? 180f : 0f;
        }).OnKill(block.Dispose);
    }

    private void ChooseMode(enumTextTapMode mode)
    {
        if (!IsTalkShown)
            return;
        if (mode == enumTextTapMode.auto)
            GlobalData.bAutoMode = true;
        PlayButton();
        forgetPausedMode();
        closeConfigMenu(SlideSeconds);
        TextEventPanelSetting(mode);
    }

    private void SkipLines()
    {
        if (!IsTalkShown)
            return;
        PlayButton();
        closeConfigMenu(SlideSeconds);
        TalkBox.SkipPlease?.Invoke();
    }

    private IEnumerator AskToLeave(Action leave)
    {
        AudioExtentions.Play("ui/button");
        bool isOnTop = GC_PopupController.isPopupShowing;       // then she is hidden until that popup closes
        CharacterStandingController.characterActiveHide(false);
        Answer<bool> leaves = _leaves = GC_PopupController.Ask(GlobalText.Get_Common("Info_Title"), Get_UIText("gamequit_info"));
        yield return leaves;
        if (leaves)
            leave();
        else if (!isOnTop)
            CharacterStandingController.characterActiveHide(true);
    }

    /// <summary>
    /// Called when the player closes the game's window. Returns false, without asking, if he was asked already, cannot answer now, or would lose nothing.
    /// </summary>
    private bool AskBeforeClosing()
    {
        if (IsOver || !Taps.Enabled || _leaves is { IsOver: false })
            return false;
        Run(AskToLeave(Device.Current.Quit));
        return true;
    }

    private void ShowOptions()
    {
        PlayButton();
        CharacterStandingController.characterActiveHide(false);
        Popup_HomeOption.Open().DestroyPopupCallback = () => CharacterStandingController.characterActiveHide(true);
    }

    private static void PlayButton() => PlaySound("button");

    /// <summary>Hides everything that covers the picture, until the next tap.</summary>
    private void ShowWholePicture()
    {
        PlayButton();
        Node overlay = Template.Of("StoryUI/OverRay_FullScreenUI").Create(SceneObjects.goOverlay);
        _wholePicture = overlay.Add<WholePicture>();
        overlay.Get<Button>()!.Clicked += EndWholePicture;
    }

    /// <summary>Shows everything again. A line that was still being typed is complete then.</summary>
    private void EndWholePicture()
    {
        PlayButton();
        _wholePicture!.Node.Destroy();
        if (TypeTextComponentUtility.IsSkippable(TalkBox.TextSerif))
            TypeTextComponentUtility.SkipTypeText(TalkBox.TextSerif);
    }
}
