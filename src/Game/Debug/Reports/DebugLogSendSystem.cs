using Game.Framework;

namespace Game.Debug;

/// <summary>Keeps the log from the start of the game, and opens the report form at the press of a button.</summary>
public sealed class DebugLogSendSystem : Component
{
    private const string AtOnceKey = "F9";

    private static readonly Singleton<DebugLogSendSystem> One = new();

    // Set by the template
    public Node goCanvas = null!;
    public Node goOpenBtn = null!;

    public static DebugLogSendSystem? instance => One.Instance;

    public LogCatcher logh => field ??= Node.GetOrAdd<LogCatcher>();

    [FromContent]
    public void openMenu() => Open();

    protected override void OnCreated()
    {
        if (One.Claim(this))
            _ = logh;
    }

    /// <summary>One key sends picture and log at once; the tester can add a description afterwards.</summary>
    protected override void OnUpdate(float delta)
    {
        if (Input.KeyDown(AtOnceKey))
            Open().SendAll();
    }

    /// <summary>Returns the form that is open, or opens one.</summary>
    private Main Open()
    {
        if (goCanvas.GetBelow<Main>() is { } open)
            return open;
        goOpenBtn.Active = false;
        return Template.Of("grid").Create(goCanvas).Get<Main>()!;
    }
}
