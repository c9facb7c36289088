namespace Game.App;

/// <summary>
/// The player's answer to a window. A routine waits for it: <c>Answer&lt;bool> buys = GC_PopupController.Ask(title, text); yield return buys;</c> and then
/// reads it. If the window disappears without an answer, as with its scene, that is a "no".
/// </summary>
public sealed class Answer<T>(PopUp_Common window) : IWait where T : struct
{
    private bool _isGiven;

    /// <summary>Its content can be changed until the next frame.</summary>
    public PopUp_Common Window { get; } = window;

    /// <summary>Returns why the player cannot say "yes" now, or null when he can. The reason is shown to him, and the window stays.</summary>
    public Func<string?>? WhyNotNow { get; set; }

    public T Value { get; private set; }

    public bool IsOver => _isGiven || !Window.Exists();

    public static implicit operator T(Answer<T> answer) => answer.Value;

    internal void Give(T value) => (Value, _isGiven) = (value, true);
}
