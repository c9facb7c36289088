using System.Collections.Concurrent;
using System.Globalization;

namespace Services;

/// <summary>
/// How calls are answered for which somebody has given an order: with a failure, a given text, late, or never. An answer that is held back waits in the
/// time of the host's clock, which may stand still, until the host releases it.
/// </summary>
internal sealed class Orders(TimeProvider time)
{
    private const string Says = "says ";

    private readonly ConcurrentDictionary<string, (TimeSpan Wait, Outcome Then)> _orders = new(StringComparer.OrdinalIgnoreCase);
    private readonly ConcurrentDictionary<string, string> _texts = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<HeldAnswer> _held = [];

    /// <param name="how">"ok", "fail", "lose" (does it, but nobody learns of that), "late 5" (seconds), "hang" or "says TEXT".</param>
    /// <exception cref="FormatException">It is none of these.</exception>
    public void Give(string call, string how)
    {
        _texts.TryRemove(call, out _);
        if (how == "ok")
            _orders.TryRemove(call, out _);
        else if (how.StartsWith(Says, StringComparison.Ordinal))
            _texts[call] = how[Says.Length..];
        else
            _orders[call] = how.Split(' ') switch
            {
                ["fail"] => (TimeSpan.Zero, Outcome.Fail),
                ["lose"] => (TimeSpan.Zero, Outcome.Lose),
                ["hang"] => (TimeSpan.MaxValue, Outcome.Answer),
                ["late", string seconds] => (TimeSpan.FromSeconds(double.Parse(seconds, CultureInfo.InvariantCulture)), Outcome.Answer),
                _ => throw new FormatException($"\"{how}\" is none of: ok, fail, lose, late SECONDS, hang, says TEXT."),
            };
    }

    /// <summary>Waits as long as ordered, and tells what then becomes of the call.</summary>
    /// <param name="hasGone">Whether the caller waits no more.</param>
    public Task<Outcome> Obey(string call, Func<bool> hasGone)
    {
        (TimeSpan wait, Outcome then) = _orders.GetValueOrDefault(call, (TimeSpan.Zero, Outcome.Answer));
        if (wait == TimeSpan.Zero)
            return Task.FromResult(then);
        var answer = new HeldAnswer(time.GetTimestamp(), wait, hasGone);
        lock (_held)
            _held.Add(answer);
        return answer.End.Task;
    }

    /// <summary>What a call answers instead of its own text.</summary>
    public string? TextOf(string call) => _texts.GetValueOrDefault(call);

    /// <summary>Sends the answers whose time has come, forgets those that nobody waits for, and tells how many are still held back.</summary>
    public int Release()
    {
        lock (_held)
        {
            if (_held.Count > 0)
                _held.RemoveAll(IsOver);
            return _held.Count;
        }
    }

    /// <summary>Nobody gets an answer any more.</summary>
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

    /// <summary>The call does what it should, and its answer gets lost.</summary>
    Lose,
    Drop,
}
