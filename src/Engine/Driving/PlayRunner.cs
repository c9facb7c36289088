using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

/// <summary>Runs a play: steps in text form, from a file or as somebody types them. A play from a file ends with the first step that fails.</summary>
public sealed class PlayRunner
{
    private const string StandardInput = "-";

    /// <summary>Smaller differences are invisible.</summary>
    private const float SameColor = 0.02f;

    private readonly BlockingCollection<string> _lines = [];
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private readonly TextWriter _output;
    private readonly string _file;
    private StepLine? _line;
    private IEnumerator<string?>? _step;
    private double _begun;
    private int _lineNumber;
    private int _writtenErrors;
    private bool _hasFailed;

    /// <param name="file">Steps, one a line; "-" reads them from standard input.</param>
    /// <param name="window">The window; null without one.</param>
    public PlayRunner(string file, TextWriter output, IWindow? window = null)
    {
        _file = file;
        _output = output;
        Steps steps = Steps.Current;
        steps.Add("screen", _ => output.WriteLine(new ScreenContents().Describe()));
        steps.Add("shot FILE.png", line => TakeShot(window, line[0]));
        steps.Add("color X,Y #RRGGBB", line => WaitForColor(window, line));
        steps.Add("size 1024x768", line => Resize(window, line[0]));
        steps.Add("close", _ => Device.Current.Close());
        steps.Add("figures", _ => output.WriteLine(window?.Figures() ?? "no frame times without a window"));
        steps.Add("as PLAY [from \"TEXT\"] [until \"TEXT\"]", PlayAs);
        steps.Add("took", _ => output.WriteLine($"{TimeSpan.FromSeconds((int)Clock.UnscaledTime)} of game time in {_watch.Elapsed.TotalSeconds:F1} s"));
        steps.Add("quit", _ => IsOver = true);
        if (file == StandardInput)
            new Thread(() => Read(Console.In)) { IsBackground = true }.Start();
        else
            Read(File.OpenText(file));
    }

    public bool IsOver { get; private set; }

    /// <summary>Call it between frames: runs steps until one needs another frame.</summary>
    /// <param name="waitsForLines">Blocks until a line has been typed. A window must not.</param>
    public void Step(bool waitsForLines = false)
    {
        while (!IsOver && (_line is not null || TakeLine(waitsForLines)) && Advance())
        {
        }
    }

    /// <summary>Call it when the game has ended. Returns 0 only if every step has succeeded and no error was logged.</summary>
    public int End()
    {
        if (_step?.Current is not null)
            Fail("the game has ended");
        while (!IsOver && TakeLine(waits: false))
        {
            if (_line!.Name != "quit")
                Fail("the game had already ended");
        }
        WriteErrors();
        return _hasFailed || _writtenErrors > 0 ? 1 : 0;
    }

    private void Read(TextReader reader)
    {
        using (reader)
        {
            while (reader.ReadLine() is { } line)
                _lines.Add(line);
        }
        _lines.CompleteAdding();
    }

    private bool TakeLine(bool waits)
    {
        while (_lines.TryTake(out string? text, waits ? Timeout.Infinite : 0))
        {
            _lineNumber++;
            text = text.Trim();
            if (text == "" || text[0] == '#')
                continue;
            if (_file != StandardInput)
                _output.WriteLine($"> {text}");
            _line = new StepLine(text, _output);
            _begun = Clock.UnscaledTime;
            return true;
        }
        IsOver |= _lines.IsCompleted;
        return false;
    }

    /// <summary>Returns false when the step needs another frame.</summary>
    private bool Advance()
    {
        try
        {
            _step ??= Steps.Current.Run(_line!).GetEnumerator();
            if (_step.MoveNext())
            {
                if (_step.Current is not { } wait || Clock.UnscaledTime - _begun < _line!.Limit)
                    return false;
                Fail($"timed out after {_line.Limit} s: {wait}");
            }
        }
        catch (Exception exception)
        {
            Fail(exception is StepException or FormatException or IOException or UnauthorizedAccessException ? exception.Message : exception.ToString());
        }
        _line = null;
        _step = null;
        WriteErrors();
        return true;
    }

    private void Fail(string reason)
    {
        _hasFailed = true;
        string place = _file == StandardInput ? "" : $"{_file}({_lineNumber}): ";
        _output.WriteLine($"{place}{_line}: {reason}\n{new ScreenContents().Describe()}");
        IsOver |= _file != StandardInput;
    }

    private void WriteErrors()
    {
        foreach (LogEntry error in World.Current.Log.Errors.Skip(_writtenErrors))
            _output.WriteLine($"error: {error}");
        _writtenErrors = World.Current.Log.Errors.Count;
    }

    /// <summary>
    /// Runs the part of another play in this folder that belongs to its stage, up to the next scene or stage; or from one of its lines on, or up to one.
    /// </summary>
    private IEnumerable<string?> PlayAs(StepLine line)
    {
        string file = Path.Combine(Path.GetDirectoryName(_file) ?? "", $"{line[0]}.play");
        if (!File.Exists(file))
            throw new StepException($"there is no {file}");
        string[] steps = File.ReadAllLines(file);
        int begin = line.After("from") is { } from ? LineWith(from, 0) : Array.FindIndex(steps, OpensStage) + 1;
        int end = line.After("until") is { } until ? LineWith(until, begin) : Array.FindIndex(steps, begin, LeavesStage);
        foreach (string step in steps[begin..(end < 0 ? steps.Length : end)].Where(step => step != "" && step[0] != '#'))
        {
            _output.WriteLine($"  {step}");
            foreach (string? wait in Steps.Current.RunWithin(new StepLine(step, _output)))
                yield return wait;
        }

        int LineWith(string text, int first) =>
            Array.FindIndex(steps, first, step => step.Contains(text, StringComparison.Ordinal)) is >= 0 and var found
                ? found
                : throw new StepException($"{file} has no line with \"{text}\"");

        static bool OpensStage(string step) => step.StartsWith("stage ", StringComparison.Ordinal) || step.StartsWith("scene StoryGame", StringComparison.Ordinal);
        static bool LeavesStage(string step) => OpensStage(step) || step.StartsWith("scene ", StringComparison.Ordinal);
    }

    /// <summary>Things that fill the window adapt in the next frame.</summary>
    private static IEnumerable<string?> Resize(IWindow? window, string size)
    {
        PlayOptions options = PlayOptions.Parse(["--size", size]);
        if (window is null)
            Screen.Resize(options.Width, options.Height);
        else
            window.Resize(options.Width, options.Height);
        yield return null;
        yield return null;
    }

    private IEnumerable<string?> WaitForColor(IWindow? window, StepLine line)
    {
        if (line.Point(0) is not { } point || !Color.TryParse(line[1], out Color wanted))
            throw new StepException("this should be a point and a colour, like 0,-200 #FF8000");
        if (window is null)
        {
            _output.WriteLine("not checked without a window");
            yield break;
        }
        while (true)
        {
            Color seen = Device.Current.TakePhoto().At(Screen.ToWindow(point));
            if (MathF.Max(MathF.Max(MathF.Abs(seen.R - wanted.R), MathF.Abs(seen.G - wanted.G)), MathF.Abs(seen.B - wanted.B)) < SameColor)
                yield break;
            yield return $"the colour is #{(int)(seen.R * 255f):X2}{(int)(seen.G * 255f):X2}{(int)(seen.B * 255f):X2}";
        }
    }

    private IEnumerable<string?> TakeShot(IWindow? window, string file)
    {
        while (window is not null && Assets.Loading > 0)
            yield return "parts of the picture are still being decoded";
        if (window is null)
            _output.WriteLine("no screenshot without a window");
        else
            Device.Current.SavePhoto(Device.Current.TakePhoto(), file);
    }
}
