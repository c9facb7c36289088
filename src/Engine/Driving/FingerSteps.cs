using System.Numerics;

namespace Engine;

/// <summary>The steps of a play that tap, hold, drag, press keys and write.</summary>
internal static class FingerSteps
{
    private const int Finger = 0;
    private const float DragSeconds = 0.3f;

    public static void AddTo(Steps steps)
    {
        steps.Add("tap \"TEXT\" | NAME | X,Y", line => Press(line, seconds: 0f));
        steps.Add("hold \"TEXT\" | NAME | X,Y  SECONDS", line => Press(line, line.Seconds(1)));
        steps.Add("rap X,Y TIMES", Rap);
        steps.Add("drag \"TEXT\" | NAME | X,Y  RIGHT,UP  [SECONDS]", Drag);
        steps.Add("hover \"TEXT\" | NAME | X,Y", Hover);
        steps.Add("wheel TURNS", line => Input.Wheel(Vector2.Zero, line.Seconds(0)));
        steps.Add("key NAME", PressKey);
        steps.Add("type \"TEXT\"", line => Input.Type(line[0].Replace("\\b", "\b", StringComparison.Ordinal)));
    }

    private static IEnumerable<string?> Press(StepLine line, float seconds)
    {
        Vector2 point = default;
        foreach (string? wait in Reach(line, (screen, name, isText) => screen.AimToPress(name, isText), aim => point = aim))
            yield return wait;
        Input.Press(Finger, point);
        yield return null;
        foreach (string? wait in TimeSteps.Pass(seconds))
            yield return wait;
        Input.Release(Finger);
        yield return null;
    }

    /// <summary>Taps several times within one frame, even while taps are off. No finger is that fast, but taps queue up during a hitch.</summary>
    private static IEnumerable<string?> Rap(StepLine line)
    {
        Vector2 point = line.Point(0) ?? throw new StepException($"\"{line[0]}\" should be a point like 300,-120");
        for (int left = (int)line.Seconds(1); left > 0; left--)
        {
            Input.Press(Finger, point);
            Input.Release(Finger);
        }
        yield return null;
    }

    private static IEnumerable<string?> Drag(StepLine line)
    {
        Vector2 way = line.Point(1) ?? throw new StepException($"\"{line[1]}\" should be an offset to the right and up, like 300,0");
        float seconds = line.Count > 2 ? line.Seconds(2) : DragSeconds;
        Vector2 start = default;
        foreach (string? wait in Reach(line, (screen, name, isText) => screen.AimToHold(name, isText), aim => start = aim))
            yield return wait;
        Input.Press(Finger, start);
        yield return null;
        double begun = Clock.UnscaledTime;
        for (float share = 0f; share < 1f;)
        {
            share = MathF.Min(1f, (float)(Clock.UnscaledTime - begun + Clock.UnscaledDelta) / seconds);
            Input.Move(Finger, start + way * share);
            yield return null;
        }
        Input.Release(Finger);
        yield return null;
    }

    private static IEnumerable<string?> Hover(StepLine line) => Reach(line, (screen, name, isText) => screen.AimToPress(name, isText), aim => Input.Hover(aim));

    private static IEnumerable<string?> PressKey(StepLine line)
    {
        Input.Key(line[0], isDown: true);
        yield return null;
        Input.Key(line[0], isDown: false);
        yield return null;
    }

    /// <summary>
    /// Waits until the thing is there and taps are on. If it is covered or grey the step fails at once, unless the line says how long that may last.
    /// </summary>
    private static IEnumerable<string?> Reach(StepLine line, Func<ScreenContents, string, bool, Aim> find, Action<Vector2> answer)
    {
        while (true)
        {
            Aim aim = line.Point(0) is { } point ? new Aim(point) : find(new ScreenContents(), line[0], line.IsQuoted(0));
            if (!Taps.Enabled)
                aim = new Aim(null, "taps are blocked");
            if (aim.Point is { } reached)
            {
                answer(reached);
                yield break;
            }
            if (aim.IsRefused && !line.HasLimit)
                throw new StepException(aim.Problem);
            yield return aim.Problem;
        }
    }
}
