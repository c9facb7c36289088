namespace Game.App;

/// <summary>
/// The player's answer to a popup. A routine waits for it, <c>Answer&lt;bool> buys = GC_PopupController.Ask(title, text); yield return buys;</c>, and then uses
/// it like a bool. If the popup disappears without an answer, for example with its scene, that counts as "no".
/// </summary>
public sealed class Answer<T>(PopUp_Common window) : IWait where T : struct
{
    private bool _isGiven;

    /// <summary>Its content can be changed until the next frame.</summary>
    public PopUp_Common Window { get; } = window;

    /// <summary>
    /// Called when the player says "yes". If it returns a reason why that is not possible now, he sees it and the popup stays open; null accepts the answer.
    /// </summary>
    public Func<string?>? WhyNotNow { get; set; }

    public T Value { get; private set; }

    public bool IsOver => _isGiven || !Window.Exists();

    public static implicit operator T(Answer<T> answer) => answer.Value;

    internal void Give(T value) => (Value, _isGiven) = (value, true);
}
