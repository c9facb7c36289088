using Game.App;

namespace Game.Debug;

/// <summary>While a tool is open, the back key closes only that, and nothing behind it. Tools may close in any order.</summary>
internal sealed class BackKeyLoan : IDisposable
{
    private static readonly PerWorld<List<BackKeyLoan>> Here = new(() => []);

    private readonly IBackKeyScene _tool;
    private IBackKeyScene? _before = BackKeyManager.Instance?.Cover;

    public BackKeyLoan(IBackKeyScene tool)
    {
        _tool = tool;
        Here.Value.Add(this);
        BackKeyManager.Instance?.Cover = tool;
    }

    public void Dispose()
    {
        Here.Value.Remove(this);
        if (Here.Value.Find(loan => loan._before == _tool) is { } above)
            above._before = _before;
        else if (BackKeyManager.Instance?.Cover == _tool)
            BackKeyManager.Instance.Cover = _before;
    }
}
