using System.Collections.Concurrent;
using System.Globalization;

namespace Services;

/// <summary>
/// Makes calls fail on request, for plays and tests: with an error, a given text, late, or never. Delays are measured by the host's clock, which may stand
/// still; the host sends delayed answers by calling <see cref="Release"/>.
/// </summary>
internal sealed class FaultInjection(TimeProvider time)
{
    private const string Says = "says ";

    private readonly ConcurrentDictionary<string, (TimeSpan Wait, Outcome Then)> _faults = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, string> _texts = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<HeldAnswer> _held = [];

    /// <param name="how">"ok", "fail", "lose" (the call is carried out, but its answer lost), "late 5" (seconds), "hang" or "says TEXT".</param>
    /// <exception cref="FormatException"><paramref name="how"/> is none of these.</exception>
    public void Set(string call, string how)
    {
        _texts.TryRemove(call, out _);
        if (how == "ok")
            _faults.TryRemove(call, out _);
        else if (how.StartsWith(Says, StringComparison.Ordinal))
            _texts[call] = how[Says.Length..];
        else
            _faults[call] = how.Split(' ') switch
            {
                ["fail"] => (TimeSpan.Zero, Outcome.Fail),
                ["lose"] => (TimeSpan.Zero, Outcome.Lose),
                ["hang"] => (TimeSpan.MaxValue, Outcome.Answer),
                ["late", string seconds] => (TimeSpan.FromSeconds(double.Parse(seconds, CultureInfo.InvariantCulture)), Outcome.Answer),
                _ => throw new FormatException($"\"{how}\" is not known; there are ok, fail, lose, late SECONDS, hang, says TEXT."),
            };
    }

    /// <summary>Waits as long as requested, and returns what to do with the call then.</summary>
    /// <param name="hasGone">Whether the caller has given up.</param>
    public Task<Outcome> Apply(string call, Func<bool> hasGone)
    {
        (TimeSpan wait, Outcome then) = _faults.GetValueOrDefault(call, (TimeSpan.Zero, Outcome.Answer));
        if (wait == TimeSpan.Zero)
            return Task.FromResult(then);
        var answer = new HeldAnswer(time.GetTimestamp(), wait, hasGone);
        lock (_held)
            _held.Add(answer);
        return answer.End.Task;
    }

    /// <summary>The text that a call returns instead of its own answer.</summary>
    public string? TextOf(string call) => _texts.GetValueOrDefault(call);

    /// <summary>Sends the answers that are due, drops those whose callers have given up, and returns how many are still delayed.</summary>
    public int Release()
    {
        lock (_held)
        {
            if (_held.Count > 0)
                _held.RemoveAll(IsOver);
            return _held.Count;
        }
    }

    /// <summary>Drops all delayed answers.</summary>
    public void End()
    {
        lock (_held)
        {
            foreach (HeldAnswer answer in _held)
                answer.End.TrySetResult(Outcome.Drop);
            _held.Clear();
        }
    }

    private bool IsOver(HeldAnswer answer)
    {
        if (answer.HasGone())
            return answer.End.TrySetResult(Outcome.Drop);
        return time.GetElapsedTime(answer.Since) >= answer.Wait && answer.End.TrySetResult(Outcome.Answer);
    }

    private sealed record HeldAnswer(long Since, TimeSpan Wait, Func<bool> HasGone)
    {
        public TaskCompletionSource<Outcome> End { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}

internal enum Outcome
{
    Answer,
    Fail,

    /// <summary>The call is carried out, but its answer is lost.</summary>
    Lose,
    Drop,
}
