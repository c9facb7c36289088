using System.Globalization;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>The steps of a play that wait, read and turn the clock.</summary>
internal static partial class TimeSteps
{
    public static void AddTo(Steps steps)
    {
        steps.Add("scene NAME", WaitForScene);
        steps.Add("see \"TEXT\"", WaitForText);
        steps.Add("hear NAME", WaitForSound);
        steps.Add("wait SECONDS", line => Pass(line.Seconds(0)));
        steps.Add("clock +6h", TurnClock);
    }

    /// <summary>Lets seconds pass, also while game time stands still.</summary>
    public static IEnumerable<string?> Pass(float seconds)
    {
        double end = Clock.UnscaledTime + seconds;
        while (Clock.UnscaledTime < end)
            yield return null;
    }

    private static IEnumerable<string?> WaitForScene(StepLine line)
    {
        while (Scenes.Active != line[0])
            yield return $"the open scene is \"{Scenes.Active}\"";
        while (!Taps.Enabled)
            yield return "taps are blocked";
    }

    private static IEnumerable<string?> WaitForText(StepLine line)
    {
        while (!new ScreenContents().CanRead(line[0]))
            yield return "it is not on the screen";
    }

    /// <summary>By the sound's name, or the end of it.</summary>
    private static IEnumerable<string?> WaitForSound(StepLine line)
    {
        while (!Sound.All.Any(IsMeant))
            yield return "it is not playing";

        bool IsMeant(PlayingSound playing) => playing is { IsPaused: false, IsWaiting: false } &&
            $"/{playing.Clip.Name}".EndsWith($"/{line[0]}", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>The device's date and, as they share its clock, that of the servers in this program.</summary>
    private static void TurnClock(StepLine line)
    {
        Match match = Shift().Match(line[0]);
        if (!match.Success)
            throw new StepException("this should be a time span like +6h, -2d, +30m or +10s");
        double number = double.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
        TimeSpan by = match.Groups[2].Value switch
        {
            "d" => TimeSpan.FromDays(number),
            "h" => TimeSpan.FromHours(number),
            "m" => TimeSpan.FromMinutes(number),
            _ => TimeSpan.FromSeconds(number),
        };
        if (World.Current.Clock.Source is not IDateShift clock)
            throw new StepException("this clock cannot be changed");
        clock.ShiftDate(by);
    }

    [GeneratedRegex(@"^([+-]\d+(?:\.\d+)?)([dhms])$")]
    private static partial Regex Shift();
}
