using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Monkey testing: steps that tap, hold, drag and press keys at random, all over the game, and fail when nothing can be pressed any more. The input is printed
/// as steps, so that it can be replayed, and shortened to what causes the fault; keys that would have closed the game are commented out. Other steps stay in
/// one scene until it leads on.
/// </summary>
public sealed class RandomPlay
{
    /// <summary>How long there may be nothing to press, as in a scene that plays by itself.</summary>
    private const double LongestIdleSeconds = 60;

    /// <summary>Enough to read a stage to its end. Mostly it is far less.</summary>
    private const int MostActionsInOnePlace = 500;

    private static readonly PerWorld<RandomPlay> Here = new(() => new RandomPlay());

    private static readonly string[] Keys = ["Escape", "Escape", "Enter", "Space", "Left", "Right", "Up", "Down", "Control", "Tab"];

    /// <summary>Wide, default and narrow.</summary>
    private static readonly string[] Sizes = ["1600x640", "1389x642", "1024x768"];

    private readonly Random _chance = new(World.Current.Options.Seed);
    private double _couldPress;

    private static int Quits => Device.Current.Requests.Count(request => request == "quit");

    public static RandomPlay Current => Here.Value;

    /// <summary>Names of the buttons for menus and hints, which "wander" never presses. Filled by the game.</summary>
    public HashSet<string> WaysOut { get; } = [];

    /// <summary>Recognises what gives up a stage. Only "roam" presses it, because the other steps should reach the end. Set by the game.</summary>
    public Func<Node, bool>? LeadsAway { get; set; }

    /// <summary>Names of buttons that only plays see, not players. Filled by the game.</summary>
    public HashSet<string> NotForPlayers { get; } = [];

    /// <summary>Names of buttons that skip something. They are rarely pressed, or little would be seen. Filled by the game.</summary>
    public HashSet<string> Shortcuts { get; } = [];

    /// <summary>Recognises what is pressed more often, so that puzzles are solved some day. Set by the game.</summary>
    public Func<Node, bool>? IsTempting { get; set; }

    /// <summary>Steps that lead to other places. Set by the game, and evaluated only for "roam".</summary>
    public IEnumerable<string> Ways { get; set; } = [];

    internal static void AddTo(Steps steps)
    {
        steps.Add("roam SECONDS [PLACE]", line => Current.Roam(line));
        steps.Add("wander SECONDS", line => Current.Wander(line, Current.Stroll));
        steps.Add("pester SECONDS", line => Current.Wander(line, Current.Pester));
    }

    /// <summary>Runs until another scene opens.</summary>
    private IEnumerable<string?> Wander(StepLine line, Func<Dictionary<string, int>, string> choose)
    {
        string scene = Scenes.Active;
        var pressed = new Dictionary<string, int>();
        double end = Clock.UnscaledTime + line.Seconds(0);
        int errors = World.Current.Log.Errors.Count;
        _couldPress = Clock.UnscaledTime;
        while (Scenes.Active == scene)
        {
            if (Clock.UnscaledTime > end)
                throw new StepException($"no other scene has opened within {line[0]} s");
            foreach (string? wait in Do(choose(pressed), line.Output))
                yield return wait;
            if (World.Current.Log.Errors.Count > errors)
                throw new StepException("an error was logged");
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

    /// <summary>Runs a step and prints it.</summary>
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

    /// <summary>Taps anything that can be tapped, except the ways out.</summary>
    private string Stroll(Dictionary<string, int> pressed)
    {
        Vector2? button = LookForButton(node => WaysOut.Contains(node.Name) || IsLeftAlone(node), pressed);
        return (button, _chance.Next(6)) switch
        {
            (null, _) or (_, 0) => string.Create(CultureInfo.InvariantCulture, $"wait {_chance.NextSingle():F2}"),
            ({ } thing, 1) => $"drag {Write(thing)} {Write(Anywhere(1.6f))} 0.3",
            ({ } thing, _) => $"tap {Write(thing)}",
        };
    }

    /// <summary>Any input that a player has, at any moment, even while taps are off.</summary>
    private string Pester(Dictionary<string, int> pressed)
    {
        if (_chance.Next(3) > 0)
            return Stroll(pressed);
        Vector2 point = LookForButton(IsLeftAlone, pressed) is { } button && _chance.Next(6) > 0 ? button : Anywhere(1f);
        bool isFree = IsFree(point, IsLeftAlone);
        return _chance.Next(24) switch
        {
            < 9 when isFree => $"rap {Write(point)} 1",
            < 11 when isFree => $"rap {Write(point)} 2",
            < 13 when isFree && Taps.Enabled => string.Create(CultureInfo.InvariantCulture, $"hold {Write(point)} {_chance.NextSingle() * 2f:F2}"),
            13 when isFree && Taps.Enabled => $"drag {Write(point)} {Write(Anywhere(0.7f))} {(_chance.Next(2) == 0 ? "0.05" : "0.5")}",
            14 or 15 when !new ScreenContents().CanPress(LeadsAway) => "key Enter",
            16 or 17 => "key Space",
            18 => "wheel -1",
            19 => "wheel 1",
            20 => $"size {Sizes[_chance.Next(Sizes.Length)]}",
            21 => "key F11",
            _ => "key Escape",
        };
    }

    private bool IsLeftAlone(Node button) =>
        IsHidden(button) || LeadsAway?.Invoke(button) == true || Shortcuts.Contains(button.Name) && _chance.Next(8) > 0;

    private bool IsHidden(Node button) => NotForPlayers.Contains(button.Name);

    private static bool IsFree(Vector2 point, Func<Node, bool> except) => Listeners.TargetOf(Input.At(point)) is not { } target || !except(target);

    private string Choose()
    {
        Vector2? button = LookForButton(IsHidden);
        Vector2 point = button is { } aim && _chance.Next(5) > 0 ? aim : Anywhere(1f);
        bool isFree = IsFree(point, IsHidden);
        return _chance.Next(20) switch
        {
            < 11 when isFree => $"tap {Write(point)}",
            11 when isFree => string.Create(CultureInfo.InvariantCulture, $"hold {Write(point)} {_chance.NextSingle() * 2f:F2}"),
            12 or 13 when isFree => string.Create(CultureInfo.InvariantCulture, $"drag {Write(point)} {Write(Anywhere(0.7f))} {_chance.NextSingle() * 0.5f + 0.05f:F2}"),
            14 => $"key {Keys[_chance.Next(Keys.Length)]}",
            _ => string.Create(CultureInfo.InvariantCulture, $"wait {MathF.Pow(_chance.NextSingle(), 3f) * 5f:F2}"),
        };
    }

    private Vector2? LookForButton(Func<Node, bool> except, Dictionary<string, int>? pressed = null)
    {
        Vector2? button = Taps.Enabled ? new ScreenContents().AnythingToPress(_chance, except, pressed, _chance.Next(2) == 0 ? IsTempting : null) : null;
        if (button is not null)
            _couldPress = Clock.UnscaledTime;
        else if (Clock.UnscaledTime - _couldPress > LongestIdleSeconds)
            throw new StepException($"there was nothing to press for {LongestIdleSeconds} s");
        return button;
    }

    private static string Write(Vector2 point) => string.Create(CultureInfo.InvariantCulture, $"{point.X:F0},{point.Y:F0}");

    private Vector2 Anywhere(float share) => (new Vector2(_chance.NextSingle(), _chance.NextSingle()) - new Vector2(0.5f)) * Screen.Size * share;
}
