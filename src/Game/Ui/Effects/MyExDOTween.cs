namespace Game.Ui;

/// <summary>Paused sequences, fades of whole objects, and one factor for all durations in the game.</summary>
public static partial class MyExDOTween
{
    public static float DODuration(float seconds) => Tween.Scaled(seconds);

    /// <summary>An empty, paused sequence. If it is not killed at its end, its owner must kill it.</summary>
    public static Sequence MySequence(Node? owner = null, bool autoKill = false)
    {
        var sequence = new Sequence(owner);
        sequence.Pause();
        if (!autoKill)
            sequence.Keep();
        return sequence;
    }
}
