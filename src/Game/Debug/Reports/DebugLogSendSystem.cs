using Game.Framework;

namespace Game.Debug;

/// <summary>Keeps the log from the beginning, and opens the report whenever something is wrong.</summary>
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

    /// <summary>One press, and picture and log are on their way; what has to be said about them can be written after that.</summary>
    protected override void OnUpdate(float delta)
    {
        if (Input.KeyDown(AtOnceKey))
            Open().SendAll();
    }

    /// <summary>There is one at a time.</summary>
    private Main Open()
    {
        if (goCanvas.GetBelow<Main>() is { } open)
            return open;
        goOpenBtn.Active = false;
        return Template.Of("grid").Create(goCanvas).Get<Main>()!;
    }
}
