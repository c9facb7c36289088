using Game.App;

namespace Game.Debug;

/// <summary>While a tool is open the back key closes it, and nothing behind it.</summary>
internal sealed class BackKeyLoan : IDisposable
{
    private readonly IBackKeyScene? _before = BackKeyManager.Instance?.Cover;

    public BackKeyLoan(IBackKeyScene tool) => BackKeyManager.Instance?.Cover = tool;

    public void Dispose() => BackKeyManager.Instance?.Cover = _before;
}
