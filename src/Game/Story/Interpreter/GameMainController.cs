using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The script interpreter: it runs the rows of one block after another, and calls the other controllers of the scene for them. A block starts with
/// <see cref="StartTalkWithTag"/>, each row is shown by <see cref="StartTalk"/> and left by <see cref="CheckNextTalk"/>, and after the last one
/// <see cref="EndTalk"/> does what follows.
/// </summary>
public sealed partial class GameMainController : ExtendedBehaviour<SM_StoryGame>
{
    private const float FadeSeconds = 0.25f;

    // Set by the scene file
    public TalkUIController _TalkUI = null!;
    public Node _SearchUI = null!;
    public Node _QuestionMenuUI = null!;
    public Node _ZinmonUI = null!;
    public Node _ButtonMenu = null!;
    public Node _ButtonConfig = null!;
    public Node _HintBtn = null!;

    /// <summary>True while a screen effect is playing. Then holding the dialogue box does not fast-forward.</summary>
    public bool bFastStepLock;

    private readonly List<GameCSVData> _rows = [];
    private GameDataDictionary _blocks = [];
    private GameDataDictionary _commonBlocks = [];
    private int _rowIndex;

    public enum GameMode
    {
        /// <summary>The player looks around.</summary>
        SearchMode = 0,

        /// <summary>A block of rows is running.</summary>
        TalkMode = 1,
    }

    public string StageIndex { get; set; } = "";

    /// <summary>The blocks of this stage, each with its tag and its first line.</summary>
    public IEnumerable<(string Tag, string Line)> Blocks => _blocks.Select(block => (block.Key, block.Value[0].Index_Serif));

    public GameCSVData GetCurrentRowData => _rows[_rowIndex];

    public GameMode CurrentGameMode
    {
        get;
        set
        {
            SceneManager.SaveController.SetFlag(StoryFlag.Mode, value.ToString());
            field = value;
        }
    }

    /// <summary>The lines for the log. Each entry has the speaker, the text, the icon and the voice on separate lines.</summary>
    public Stack<string> LogText { get; } = new();

    /// <summary>True during an interrogation.</summary>
    public bool bZinmonPart { get; private set; }

    /// <summary>Resets everything from the previous stage, and stops what is still running.</summary>
    public void ResetView()
    {
        StopRoutines();
        _isSpeaking = false;
        _onEndTalk = null;
        _talkMenuMode = TalkMenuMode.None;
        _QuestionMenuUI.Get<GameQuestionController>()?.ResetView();
        ChangeUIMode(GameUIMode.FullScreenUI);
        _TalkUI.ClearBox();                             // it fades out more slowly than most stages load
        _ZinmonUI.Active = false;
        bZinmonPart = false;
        _health = FullHealth;
        _nextDamage = 0m;
    }

    public static void InitSound() => AudioManager.AudioManagerInstance?._StopAll();

    public void AfterTalkFirst() => StartTalkWithTag("s4");

    protected override void OnStart()
    {
        InitSound();
        _TalkUI.NextTextPlease = CheckNextTalk;
        _TalkUI.PreTextPlease = CheckPreviousTalk;
        _TalkUI.SkipPlease = SkipTalk;
    }

    private static void ShowFaded(Node node)
    {
        node.Active = true;
        node.Fade(0f, 1f, FadeSeconds);
    }

    /// <summary>Reports a mistake in the script once. The story continues.</summary>
    private void Fault(string reason) =>
        Log.Content(_rowIndex < _rows.Count ? $"Stage {StageIndex}, line {GetCurrentRowData.LineNumber}" : $"Stage {StageIndex}", reason);
}
