using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// A strip of paper that opens across the screen, says what has happened, and goes. Its children "Words/…" are the words for each outcome.
/// </summary>
public abstract class ModeAnimation : ExtendedBehaviour<SM_StoryGame>, IModeAnimation
{
    private const float OpenSeconds = 0.25f;

    // Set by the template
    public Node Words = null!;
    public float StaySeconds = 0.9f;

    /// <summary>By mode, from 1 on: the words, the sound with its path, and what the hand feels.</summary>
    protected abstract (string Words, string Sound, string Vibration)[] Modes { get; }

    /// <summary>Every other mode says nothing, and ends all the same.</summary>
    public void Play(int mode, Action completion)
    {
        (string words, string sound, string vibration) = Modes.ElementAtOrDefault(mode - 1);
        foreach (Node child in Words.Children)
            child.Active = child.Name == words;
        if (words is not null)
        {
            AudioExtentions.Play(sound);
            SceneManager.VibrationController.PlayVibra(vibration);
        }
        Node.Scale = Node.Scale with { Y = 0f };
        new Sequence(Node)
            .Append(Node.ScaleTo(System.Numerics.Vector2.One, OpenSeconds, Ease.OutCubic))
            .Join(Words.Fade(0f, 1f, OpenSeconds * 2f))
            .Interval(StaySeconds)
            .Append(Node.FadeTo(0f, OpenSeconds))
            .OnDone(Node.Destroy)
            .OnKill(completion);
    }
}

/// <summary>The game turns from listening to looking around, or to an interrogation.</summary>
public sealed class UIspine_modechange : ModeAnimation
{
    protected override (string Words, string Sound, string Vibration)[] Modes =>
    [
        ("search", "ui/modechange", "warning"),
        ("interrogate", "ui/modechange", "warning"),
    ];
}

/// <summary>What an answer was worth.</summary>
public sealed class UIspine_interrogate : ModeAnimation
{
    protected override (string Words, string Sound, string Vibration)[] Modes =>
    [
        ("ban", "se/tsukitsuke", "warning"),
        ("excellent", "se/excellent", "success"),
        ("miss", "se/miss", "dice"),
    ];
}
