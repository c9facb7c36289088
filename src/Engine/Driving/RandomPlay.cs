using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// The step of a play in which somebody without any sense taps, holds, drags and presses keys, here and there in the game. It fails when he cannot go on
/// any more. What he does is printed as steps, so that it can be played again, and shortened until the fault is seen; but for the keys that would have
/// closed the game. In another step he stays in one scene, and has to find the way on.
/// </summary>
public sealed class RandomPlay
{
    /// <summary>For so long there may be nothing to press, as in a scene that plays by itself.</summary>
    private const double LongestIdleSeconds = 60;

    /// <summary>Enough to read a stage to its end. Mostly it is far less.</summary>
    private const int MostActionsInOnePlace = 500;

    private static readonly PerWorld<RandomPlay> Here = new(() => new RandomPlay());

    private static readonly string[] Keys = ["Escape", "Escape", "Enter", "Space", "Left", "Right", "Up", "Down", "Control", "Tab"];

    private readonly Random _chance = new(World.Current.Options.Seed);
    private double _couldPress;

    private static int Quits => Device.Current.Requests.Count(request => request == "quit");

    public static RandomPlay Current => Here.Value;

    /// <summary>Names of buttons by which one gives up. The game fills it.</summary>
    public HashSet<string> WaysOut { get; } = [];

    /// <summary>What is worth more than a chance tap: with it a riddle is solved one day. The game sets it.</summary>
    public Func<Node, bool>? IsTempting { get; set; }

    /// <summary>Steps that lead somewhere else. The game fills it.</summary>
    public List<string> Ways { get; } = [];

    internal static void AddTo(Steps steps)
    {
        steps.Add("roam SECONDS [PLACE]", line => Current.Roam(line));
        steps.Add("wander SECONDS", line => Current.Wander(line));
    }

    /// <summary>Until another scene opens.</summary>
    private IEnumerable<string?> Wander(StepLine line)
    {
        string scene = Scenes.Active;
        var pressed = new Dictionary<string, int>();
        double end = Clock.UnscaledTime + line.Seconds(0);
        _couldPress = Clock.UnscaledTime;
        while (Scenes.Active == scene)
        {
            if (Clock.UnscaledTime > end)
                throw new StepException($"in {line[0]} s nothing has led out of here");
            Vector2? button = LookForButton(WaysOut, pressed);
            string step = (button, _chance.Next(6)) switch
            {
                (null, _) or (_, 0) => string.Create(CultureInfo.InvariantCulture, $"wait {_chance.NextSingle():F2}"),
                ({ } thing, 1) => $"drag {Write(thing)} {Write(Anywhere(1.6f))} 0.3",
                ({ } thing, _) => $"tap {Write(thing)}",
            };
            foreach (string? wait in Do(step, line.Output))
                yield return wait;
        }
        while (!Taps.Enabled)
            yield return null;                          // the next scene is being opened
    }

    private IEnumerable<string?> Roam(StepLine line)
    {
        double end = Clock.UnscaledTime + line.Seconds(0);
        _couldPress = Clock.UnscaledTime;
        Device.Current.StaysOpen = true;
        string[] ways = [.. Ways.Where(way => line.Count < 2 || way.EndsWith(line[1], StringComparison.Ordinal))];
        while (Clock.UnscaledTime < end)
        {
            if (ways.Length > 0)
            {
                foreach (string? wait in Do(ways[_chance.Next(ways.Length)], line.Output))
                    yield return wait;
            }
            for (int left = (int)(MathF.Pow(_chance.NextSingle(), 3f) * MostActionsInOnePlace); left >= 0 && Clock.UnscaledTime < end; left--)
            {
                foreach (string? wait in Do(Choose(), line.Output))
                    yield return wait;
            }
        }
    }

    /// <summary>One step, and what it was.</summary>
    private static IEnumerable<string?> Do(string text, TextWriter output)
    {
        int quits = Quits;
        try
        {
            foreach (string? wait in Steps.Current.RunWithin(new StepLine(text, output)))
                yield return wait;
        }
        finally
        {
            output.WriteLine(Quits == quits ? text : $"# {text}");
        }
    }

    private string Choose()
    {
        Vector2? button = LookForButton();
        Vector2 point = button is { } aim && _chance.Next(5) > 0 ? aim : Anywhere(1f);
        return _chance.Next(20) switch
        {
            < 11 => $"tap {Write(point)}",
            11 => string.Create(CultureInfo.InvariantCulture, $"hold {Write(point)} {_chance.NextSingle() * 2f:F2}"),
            12 or 13 => string.Create(CultureInfo.InvariantCulture, $"drag {Write(point)} {Write(Anywhere(0.7f))} {_chance.NextSingle() * 0.5f + 0.05f:F2}"),
            14 => $"key {Keys[_chance.Next(Keys.Length)]}",
            _ => string.Create(CultureInfo.InvariantCulture, $"wait {MathF.Pow(_chance.NextSingle(), 3f) * 5f:F2}"),
        };
    }

    private Vector2? LookForButton(IReadOnlyCollection<string>? except = null, Dictionary<string, int>? pressed = null)
    {
        Vector2? button = Taps.Enabled ? new Eyes().AnythingToPress(_chance, except, pressed, _chance.Next(2) == 0 ? IsTempting : null) : null;
        if (button is not null)
            _couldPress = Clock.UnscaledTime;
        else if (Clock.UnscaledTime - _couldPress > LongestIdleSeconds)
            throw new StepException($"for {LongestIdleSeconds} s there was nothing to press");
        return button;
    }

    private static string Write(Vector2 point) => string.Create(CultureInfo.InvariantCulture, $"{point.X:F0},{point.Y:F0}");

    private Vector2 Anywhere(float share) => (new Vector2(_chance.NextSingle(), _chance.NextSingle()) - new Vector2(0.5f)) * Screen.Size * share;
}
