using Game.App;

namespace Game.Debug;

/// <summary>The form for a card on the team's board: title and description, the list that gets it, and screenshots that the tester can paint on.</summary>
public sealed class UIManager : Component, IBackKeyScene
{
    private static readonly Color EmptySlot = new(0.235f, 0.235f, 0.235f);

    // Set by the template
    public bool pauseGameOnActive = true;
    public UsageExample Sender = null!;
    public TextField inputTitle = null!;
    public TextField inputDescription = null!;
    public Dropdown reportOptionsDropDown = null!;
    public Painter painter = null!;
    public List<Image> screenshotSlots = [];
    public Node goInputToken = null!;
    public TextField txKey = null!;
    public TextField txToken = null!;

    private Photo?[] _pictures = [];
    private float? _speedBefore;
    private BackKeyLoan? _backKey;

    private bool IsPaused => _speedBefore is not null;

    /// <summary>Stops game time, or restores its speed.</summary>
    private void PauseGame()
    {
        float speed = Clock.Scale;
        Clock.Scale = _speedBefore ?? 0f;
        _speedBefore = IsPaused ? null : speed;
    }

    [FromContent]
    public void ReportIssue()
    {
        if (Sender.SendReport(inputTitle.Written, inputDescription.Written, reportOptionsDropDown.Shown, [.. _pictures.OfType<Photo>()]) is not null)
            inputTitle.Written = inputDescription.Written = "";
    }

    [FromContent]
    public void TakeScreenshotButton()
    {
        int slot = Array.IndexOf(_pictures, null);
        if (slot >= 0)
            Run(Screenshots.Take(Node, photo => UpdateUITexture(slot, photo)));
    }

    [FromContent]
    public void OpenPainter(int slot)
    {
        if (_pictures[slot] is { } picture)
            painter.Open(picture, painted => UpdateUITexture(slot, painted));
    }

    [FromContent]
    public void RemoveScreenshot(int slot) => UpdateUITexture(slot, null);

    /// <summary>Puts the player's id in front of the description.</summary>
    [FromContent]
    public void SetUserID() => inputDescription.Written = UsageExample.Signed(inputDescription.Written, " ");

    /// <summary>Key and token are kept until the game ends.</summary>
    [FromContent]
    public void setToken()
    {
        Sender.setToken(txKey.Written, txToken.Written);
        txKey.Written = txToken.Written = "";
        goInputToken.Active = false;
        ReportKeys.IsBoardAskedFor = true;
    }

    [FromContent]
    public void Close() => Node.Destroy();

    /// <summary>The back key closes what is on top: first the picture that is being painted on, then the form.</summary>
    public bool CloseByBackKey()
    {
        if (painter.Node.Active)
            painter.Close();
        else
            Close();
        return true;
    }

    protected override void OnCreated() => _backKey = new BackKeyLoan(this);

    protected override void OnStart()
    {
        _pictures = new Photo?[screenshotSlots.Count];
        reportOptionsDropDown.Options = Sender.reportTypes;
        reportOptionsDropDown.Value = 0;
        goInputToken.Active = !ReportKeys.IsBoardAskedFor;
        painter.Node.Active = false;
    }

    /// <summary>Pauses the game while the tester writes, but only when taps get through: an animation that blocks them must first come to its end.</summary>
    protected override void OnUpdate(float delta)
    {
        if (pauseGameOnActive && Taps.Enabled != IsPaused)
            PauseGame();
    }

    protected override void OnDestroyed()
    {
        _backKey?.Dispose();
        if (IsPaused)
            PauseGame();
    }

    private void UpdateUITexture(int slot, Photo? picture)
    {
        _pictures[slot] = picture;
        Image image = screenshotSlots[slot];
        if (picture is null)
            image.Sprite = null;
        else
            image.Node.GetOrAdd<PhotoView>().Show(picture);
        image.Color = picture is null ? EmptySlot : Color.White;
    }
}
