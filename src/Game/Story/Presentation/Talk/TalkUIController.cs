using System.Collections;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

/// <summary>The dialogue box. The first tap completes the line, the second requests the next row; in the auto and fast modes it goes on by itself.</summary>
public sealed partial class TalkUIController : ExtendedBehaviour<SM_StoryGame>
{
    private const float FadeSeconds = 0.5f;
    private const float WindowSeconds = 0.25f;
    private const float ShortestPause = 0.7f;
    private const float SwingDegrees = 6f;
    private const float SwingSeconds = 0.35f;

    /// <summary>The space in the box that the close-up character covers. If nobody stands there, the line begins further left.</summary>
    private const float CloseUpWidth = 480f;

    // Set by the template
    public Text TextSerif = null!;
    public Text CharacterName = null!;
    public Node ImagePeriod = null!;

    /// <summary>Called when the line has been read and the next row may come.</summary>
    public Action? NextTextPlease;

    /// <summary>Goes back to the row before. The box has no button for that.</summary>
    public Action? PreTextPlease;

    public Action? SkipPlease;

    private Routine? _goingOn;
    private Tween? _fade;
    private float? _besideCloseUp;
    private string _voice = "";
    private bool _isWanted;
    private bool _hasGoneOn;

    /// <summary>The whole line is shown and waits for the player. The mouths are closed then.</summary>
    public bool bStartTalk { get; set; }

    /// <summary>The talk is over: the box is hidden, or fading out.</summary>
    public bool IsOver => !Node.Active || !_isWanted;

    /// <summary>The box is visible. Between two lines it may be hidden.</summary>
    public bool IsSeen => !IsOver && Window.Alpha > 0f;

    /// <summary>The text goes on by itself, without any input: auto mode, and neither a popup nor a question is open.</summary>
    private bool IsReadByItself =>
        SceneManager.SelectTextTapMode == SM_StoryGame.enumTextTapMode.auto && !Node.StandsStill && !SceneManager.MainController._QuestionMenuUI.Active;

    private static AudioManager? Sound => AudioManager.AudioManagerInstance;

    private GameCharacterStandingController People => SceneManager.CharacterStandingController;

    private Group Box => Node.GetOrAdd<Group>();

    private Button Tap => Node.Part("Tap").Get<Button>()!;

    private Group Window => TextSerif.Node.Parent!.GetOrAdd<Group>();

    public void ShowText(GameCSVData row)
    {
        setTalkUiWithFade(true);
        if (Window.Alpha < 1f)
            FadeWindow(1f);
        bStartTalk = false;                             // a tap has reset it already, a skip has not
        Tap.TakesSecondClick = true;                    // he has clicked on a thing, and completes what is said about it right away
        ImagePeriod.Active = false;
        NameSpeaker(row.Index_Name);
        _voice = row.Index_Voice;
        MakeRoom(StandingRules.IsNobody(row.Index_Main_StandChara) ? CloseUpWidth : 0f);
        TypeTextComponentUtility.TypeText(TextSerif, row.Index_Serif.BreakLineReplacement(), chkAutoTalk);
    }

    /// <summary>Empties and hides the box, for instance after a change of place. It comes back with the next line.</summary>
    public void ClearBox()
    {
        Tween.KillAllOf(Window.Node);
        Window.Alpha = 0f;
        Node.Find("TalkWindow/voicemark")?.Active = false;
        TextSerif.Value = "";
        NameSpeaker("");
    }

    public void ResetText() => TextSerif.Value = "";

    /// <summary>Hides the empty box until the next line comes.</summary>
    public void HideWindow() => FadeWindow(0f);

    /// <summary>Fades the box in or out. An earlier fade is cancelled, so that it cannot hide a box that is needed again.</summary>
    public void setTalkUiWithFade(bool isShown)
    {
        _fade?.Kill();
        _isWanted = isShown;
        if (isShown)
        {
            if (!Node.Active)
                Box.Alpha = 0f;
            Node.Active = true;
            if (Box.Alpha < 1f)
                _fade = Node.FadeTo(1f, FadeSeconds);
            return;
        }
        if (!Node.Active)
            return;
        IDisposable taps = Taps.Block();
        _fade = Node.FadeTo(0f, FadeSeconds).OnDone(() => Node.Active = false).OnKill(taps.Dispose);
    }

    public static void ChangeSpeedText(float seconds) => TypeTextComponentUtility.ChangeTypeTextSpeed(seconds);

    /// <summary>A tap on the box. In auto mode it only ends that mode.</summary>
    [FromContent]
    public void OverviewClickedOnInspector()
    {
        if (SceneManager.SelectTextTapMode != SM_StoryGame.enumTextTapMode.auto)
        {
            OverviewClicked();
            return;
        }
        if (Input.IsSecondClick)                        // the first one has chosen the mode
            return;
        stopAutoTalk();
        GlobalData.bAutoMode = false;
        SceneManager.forgetPausedMode();
        SceneManager.TextEventPanelSetting(SM_StoryGame.enumTextTapMode.none);
    }

    /// <summary>Opens the log.</summary>
    [FromContent]
    public void LookBack() => SceneManager.ButtonConfig_Click("btn_log");

    /// <summary>A tap on the mark of the fast mode ends it.</summary>
    [FromContent]
    public void StopFast() => SceneManager.ButtonConfig_Click("btn_fast");

    /// <summary>Completes the line, or requests the next row. A double click does not request two. While people enter or leave it does nothing.</summary>
    public void OverviewClicked()
    {
        if (People.bMoving || People.bCharaFadeInOut)
        {
            _hasGoneOn = false;                         // this click did nothing, so the next one is no second one
            return;
        }
        bool isTyping = TypeTextComponentUtility.IsSkippable(TextSerif);
        if (!isTyping && _hasGoneOn && Input.IsSecondClick)     // a short line would be gone before it is read
            return;
        _hasGoneOn = !isTyping;
        bStartTalk = false;
        ImagePeriod.Active = false;
        if (isTyping)
            TypeTextComponentUtility.SkipTypeText(TextSerif);
        else
            NextTextPlease?.Invoke();
    }

    /// <summary>Called when the whole line is shown. In auto and fast mode it starts the wait for the next row.</summary>
    public void chkAutoTalk()
    {
        bStartTalk = true;
        Tap.TakesSecondClick = false;
        ImagePeriod.Active = true;
        bool isAuto = SceneManager.SelectTextTapMode == SM_StoryGame.enumTextTapMode.auto;
        if (!isAuto && SceneManager.SelectTextTapMode != SM_StoryGame.enumTextTapMode.fast)
            return;
        stopAutoTalk();
        _goingOn = Run(GoOnAfter(isAuto || TextSerif.Value == "" ? OwnSeconds() : 0f));
    }

    public void stopAutoTalk()
    {
        _goingOn?.Stop();
        _goingOn = null;
    }

    public float chkMoveDuration() => People.bMoving ? People.fMoveDuration + VoiceSeconds() : 0f;

    protected override void OnStart()
    {
        if (!GlobalData.bAutoMode)
            return;
        SceneManager.SelectTextTapMode = SM_StoryGame.enumTextTapMode.auto;
        Node.Find("TextEventPanel/btn_auto")?.Active = true;
    }

    /// <summary>Pauses while a popup is open. After that the player has time to read the line again.</summary>
    protected override void OnLateUpdate(float delta)
    {
        bool stoodStill = Node.StandsStill;
        Node.StandsStill = SceneManager.Turn.IsHeldUp;
        if (stoodStill && !Node.StandsStill && bStartTalk)
            chkAutoTalk();
        Device.Current.KeepAwake(this, IsReadByItself);
    }

    protected override void OnDisabled() => Device.Current.KeepAwake(this, false);

    private void FadeWindow(float to)
    {
        Tween.KillAllOf(Window.Node);
        Window.FadeTo(to, WindowSeconds);
    }

    private void MakeRoom(float further)
    {
        Node line = TextSerif.Node;
        _besideCloseUp ??= line.AnchoredPosition.X;
        line.AnchoredPosition = line.AnchoredPosition with { X = _besideCloseUp.Value - further };
    }

    /// <summary>Sets the name on the plate, which hangs on a string and swings when the name changes.</summary>
    private void NameSpeaker(string name)
    {
        Node plate = CharacterName.Node.Parent!;
        plate.Active = name != "";
        if (CharacterName.Value == name)
            return;
        CharacterName.Value = name;
        Tween.KillAllOf(plate);
        plate.Rotation = SwingDegrees;
        plate.TurnTo(0f, SwingSeconds, Ease.OutSine);
    }

    private float VoiceSeconds() => _voice == "" ? 0f : Sound?.returnPlayingVoiceLength($"voice/{_voice}") ?? 0f;

    /// <summary>How long a row stays once its line is complete, or if it has none.</summary>
    private float OwnSeconds()
    {
        float voiceSeconds = _voice == "" ? 0f : Sound?.returnUntilEndVoice() ?? 0f;
        return (voiceSeconds > 0f ? voiceSeconds : ShortestPause) + chkMoveDuration();
    }

    /// <summary>Requests the next row after this time, but not before all people have reached their places.</summary>
    private IEnumerator GoOnAfter(float seconds)
    {
        yield return Waits.Seconds(seconds);
        yield return Waits.Until(() => !People.bMoving && !People.bCharaFadeInOut);
        _goingOn = null;
        OverviewClicked();
    }
}
