namespace Engine;

/// <summary>
/// What a line of a play can say. A step goes on from frame to frame; it yields what it still waits for, or null while it only lets time pass.
/// The game adds steps of its own.
/// </summary>
public sealed class Steps
{
    private static readonly PerWorld<Steps> Here = new(() => new Steps());

    private readonly Dictionary<string, Step> _known = [];

    private Steps()
    {
        FingerSteps.AddTo(this);
        TimeSteps.AddTo(this);
        RandomPlay.AddTo(this);
    }

    public static Steps Current => Here.Value;

    /// <param name="form">How it is written: its name and what stands after it.</param>
    public void Add(string form, Func<StepLine, IEnumerable<string?>> run) => _known[form.Split(' ')[0]] = new Step(form, run);

    /// <summary>A step that is done at once.</summary>
    public void Add(string form, Action<StepLine> run) => Add(form, line =>
    {
        run(line);
        return [];
    });

    internal IEnumerable<string?> Run(StepLine line)
    {
        if (_known.TryGetValue(line.Name, out Step? step))
            return step.Run(line);
        throw new StepException($"there is no such step, but these:\n{string.Join('\n', _known.Values.Select(known => $"  {known.Form}"))}");
    }

    private sealed record Step(string Form, Func<StepLine, IEnumerable<string?>> Run);
}
