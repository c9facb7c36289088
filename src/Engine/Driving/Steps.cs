using System.Collections;

namespace Engine;

/// <summary>
/// The steps that a play can contain. A step runs over several frames; it yields what it is still waiting for, or null while it only lets time pass. The game
/// adds steps of its own.
/// </summary>
public sealed class Steps
{
    private static readonly PerWorld<Steps> Here = new(() => new Steps());

    private readonly Dictionary<string, Step> _steps = [];

    private Steps()
    {
        FingerSteps.AddTo(this);
        TimeSteps.AddTo(this);
        RandomPlay.AddTo(this);
    }

    public static Steps Current => Here.Value;

    /// <param name="form">How it is written: its name and what stands after it.</param>
    public void Add(string form, Func<StepLine, IEnumerable<string?>> run) => _steps[form.Split(' ')[0]] = new Step(form, run);

    /// <summary>A step that is done at once.</summary>
    public void Add(string form, Action<StepLine> run) => Add(form, line =>
    {
        run(line);
        return [];
    });

    /// <summary>Runs one line outside of a play, as a routine. If the step fails, the output says why.</summary>
    public IEnumerator Do(string text, TextWriter output)
    {
        if (string.IsNullOrWhiteSpace(text))
            yield break;
        using IEnumerator<string?> step = RunWithin(new StepLine(text.Trim(), output)).GetEnumerator();
        while (Advance())
            yield return null;

        bool Advance()
        {
            try
            {
                return step.MoveNext();
            }
            catch (Exception exception) when (exception is StepException or FormatException)
            {
                output.WriteLine(exception.Message);
                return false;
            }
        }
    }

    /// <summary>Runs a step as part of another one, with its own time limit.</summary>
    internal IEnumerable<string?> RunWithin(StepLine line)
    {
        double begun = Clock.UnscaledTime;
        foreach (string? wait in Run(line))
        {
            if (wait is not null && Clock.UnscaledTime - begun > line.Limit)
                throw new StepException($"{line}: timed out after {line.Limit} s: {wait}");
            yield return null;
        }
    }

    internal IEnumerable<string?> Run(StepLine line)
    {
        if (_steps.TryGetValue(line.Name, out Step? step))
            return step.Run(line);
        throw new StepException($"unknown step; there are:\n{string.Join('\n', _steps.Values.Select(step => $"  {step.Form}"))}");
    }

    private sealed record Step(string Form, Func<StepLine, IEnumerable<string?>> Run);
}
