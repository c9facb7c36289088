using System.Collections;
using System.Globalization;
using System.Text;
using Game.App;
using Game.Framework;
using Game.Story;

namespace Game.Debug;

/// <summary>The report form: sends the team a description and, if wanted, a screenshot, the log, or both.</summary>
public sealed class Main : ExtendedBehaviour, IBackKeyScene
{
    private const string ToAll = "To開発者";

    // Set by the template. The choices in the dropdowns are remembered for the next report
    public Dropdown dKinyuu = null!;
    public Dropdown dKaihatu = null!;
    public Dropdown dYuusen = null!;
    public Dropdown dKakunin = null!;
    public Dropdown dKategori = null!;
    public Dropdown dTemp = null!;
    public TextField txInputText = null!;
    public Node goCloseBtn = null!;
    public Node goKanryouCloseBtn = null!;

    private bool _isSending;
    private BackKeyLoan? _backKey;

    /// <summary>What is sent with the description, in the order of its dropdown.</summary>
    private enum SendMode
    {
        All = 0,
        ScreenShot = 1,
        Log = 2,
        WordsOnly = 3,
    }

    /// <summary>Receives the reports.</summary>
    public IReportChat Chat { get; set; } = ReportKeys.ChatToken == "" ? new ReportFolder() : new SlackChat(ReportKeys.ChatToken);

    private SendMode Mode => (SendMode)dTemp.Value;

    private (Dropdown Choice, string Key)[] Choices =>
    [
        (dKinyuu, "intKinyuusya"), (dKaihatu, "intKaihatu"), (dYuusen, "intYuusendo"), (dKakunin, "intKakunin"), (dKategori, "intKategori"),
        (dTemp, "DropdownValueChanged"),
    ];

    private static string Channel => Scenes.Active.ToLowerInvariant();

    /// <summary>Null if no stage is being played.</summary>
    private static GameMainController? Stage => Tree.First<SM_StoryGame>()?.MainController;

    [FromContent]
    public void sendMassage()
    {
        if (!_isSending)
            Run(Send(Mode));
    }

    public void SendAll()
    {
        if (!_isSending)
            Run(Send(SendMode.All));
    }

    [FromContent]
    public void clearMassage()
    {
        txInputText.Written = "";
        txInputText.Focus();
    }

    [FromContent]
    public void closeMenu()
    {
        DebugLogSendSystem.instance?.goOpenBtn.Active = true;
        Node.Destroy();
    }

    /// <summary>The back key closes what is on top: first the note about the last report, then the form.</summary>
    public bool CloseByBackKey()
    {
        if (goKanryouCloseBtn.Active)
            closeKanryogamen();
        else
            closeMenu();
        return true;
    }

    [FromContent]
    public void closeKanryogamen() => goKanryouCloseBtn.Active = false;

    /// <summary>
    /// Returns the report as one line of comma-separated fields. Commas in the description are replaced, so that a spreadsheet can split the line.
    /// </summary>
    /// <param name="bLog">For the message with the log, which follows the one with the description.</param>
    public string makePostText(string strTarget, bool bLog)
    {
        string words = (bLog ? "[ログ添付用]" : strTarget).Replace(',', '_');
        string category = dKategori.Shown == "-" && Stage is { } stage ? stage.StageIndex : dKategori.Shown;
        return $"{ChangeNameSlackID(dKaihatu.Shown)},{dKinyuu.Shown},{dYuusen.Shown},{words},{AppInfo.Version} {GlobalData.PlayPlatform},{dKakunin.Shown},{category}";
    }

    protected override void OnCreated() => _backKey = new BackKeyLoan(this);

    protected override void OnDestroyed() => _backKey?.Dispose();

    protected override void OnStart()
    {
        goKanryouCloseBtn.Active = false;
        dKaihatu.Options.AddRange(ReportKeys.Mentions.Keys);
        foreach ((Dropdown choice, string key) in Choices)
        {
            choice.Value = PPManager.GetInt(key);
            choice.Changed += value => PPManager.SetInt(key, value);
        }
        if (Stage is { StageIndex: not "" } stage)
            txInputText.Written = stage._TalkUI.Node.Active ? string.Create(CultureInfo.InvariantCulture, $"{stage.StageIndex} 行番号:{stage.GetCurrentRowData.LineNumber}") : stage.StageIndex;
    }

    /// <summary>Returns how a developer is mentioned in the chat; empty if <see cref="ReportKeys.Mentions"/> does not contain him.</summary>
    private static string ChangeNameSlackID(string label) => label == ToAll ? label : ReportKeys.Mentions.GetValueOrDefault(label, "");

    private IEnumerator Send(SendMode mode)
    {
        _isSending = true;
        goCloseBtn.Active = false;
        var ends = new List<ReportEnd>();
        ReportFile? file = mode == SendMode.Log ? Log("logFile.txt") : null;
        if (mode is SendMode.All or SendMode.ScreenShot)
            yield return Screenshots.Take(Node, photo => file = new ReportFile("screenshot.png", PictureFile.Encode(photo)));
        yield return Chat.Post(Channel, makePostText(txInputText.Written, bLog: false), file, ends.Add);
        if (mode == SendMode.All)
            yield return Chat.Post(Channel, makePostText("", bLog: true), ReportError(), ends.Add);
        goCloseBtn.Active = true;
        _isSending = false;
        ShowEnd(ends.Max());
        if (mode == SendMode.WordsOnly && ends.Max() != ReportEnd.Failed)
            clearMassage();
    }

    private void ShowEnd(ReportEnd end)
    {
        goKanryouCloseBtn.Active = true;
        goKanryouCloseBtn.Part<Text>("Text").Value = end switch
        {
            ReportEnd.Sent => "寄出去了",
            ReportEnd.Saved => $"存好了，沒有寄出\n<size=28>{ToolFiles.Folder}</size>",
            _ => "沒有寄出去",
        };
    }

    private static ReportFile Log(string name) => DebugLogSendSystem.instance?.logh.ToFile(name) ?? new ReportFile(name, []);

    /// <summary>The log, together with information about the machine and the scene.</summary>
    private static ReportFile ReportError()
    {
        DateTime now = Clock.Date;
        string[] lines =
        [
            "----SystemInfo----",
            $"[ErrorLog] {now.ToString("yyyy/MM/dd HH:mm:ss.fff", CultureInfo.InvariantCulture)}",
            .. new ThisMachine().Lines,
            "----SceneInfo----",
            Scenes.Active,
            "----Log----",
            DebugLogSendSystem.instance?.logh.Text ?? "",
        ];
        return new ReportFile($"errorLog{now.ToString("yyyy_MM_dd__HH_mm_ss_fff", CultureInfo.InvariantCulture)}.txt", Encoding.UTF8.GetBytes(string.Join('\n', lines)));
    }
}
