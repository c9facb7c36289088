namespace Game.Ui;

/// <summary>Sequences that wait to be played, fades of whole objects, and one factor for the durations of the whole game.</summary>
public static partial class MyExDOTween
{
    public static float DODuration(float seconds) => Tween.Scaled(seconds);

    /// <summary>An empty sequence that waits to be played. One that is not killed at its end is its owner's to kill.</summary>
    public static Sequence MySequence(Node? owner = null, bool autoKill = false)
    {
        var sequence = new Sequence(owner);
        sequence.Pause();
        if (!autoKill)
            sequence.Keep();
        return sequence;
    }
}
