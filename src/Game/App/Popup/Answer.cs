namespace Game.App;

/// <summary>
/// What the player says to a window. A routine waits for it: <c>Answer&lt;bool> buys = GC_PopupController.Ask(title, text); yield return buys;</c>
/// and then reads it. When the window goes without an answer, as with its scene, that is a "no".
/// </summary>
public sealed class Answer<T>(PopUp_Common window) : IWait where T : struct
{
    private bool _isGiven;

    /// <summary>Can be filled further until the next frame.</summary>
    public PopUp_Common Window { get; } = window;

    /// <summary>Tells why nobody can agree at this moment; none when he can. The player reads that, and the window stays.</summary>
    public Func<string?>? WhyNotNow { get; set; }

    public T Value { get; private set; }

    public bool IsOver => _isGiven || !Window.Exists();

    public static implicit operator T(Answer<T> answer) => answer.Value;

    internal void Give(T value) => (Value, _isGiven) = (value, true);
}
