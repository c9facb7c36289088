using System.Collections;

namespace Engine;

/// <summary>
/// A coroutine of a component: an enumerator that yields what it waits for, namely null (a frame), an <see cref="IWait"/>, another enumerator (run as part of
/// this one), a <see cref="Task"/>. It ends with its component and when its node is hidden, but never in the middle of a step; then every <c>finally</c> runs,
/// the innermost first.
/// </summary>
public sealed class Routine : IWait
{
    private readonly Stack<IEnumerator> _steps = new();
    private object? _wait;
    private long _lastFrame = -1;
    private bool _isStepping;
    private bool _isStopped;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    public Component Owner { get; }

    public bool IsOver { get; private set; }

    /// <summary>An error has ended it.</summary>
    public bool HasFailed { get; private set; }

    internal bool WaitsForEndOfFrame => ReferenceEquals(_wait, Waits.EndOfFrame);

    /// <summary>Runs a routine to its end within this call, without waiting for frames, and returns its last value.</summary>
    /// <param name="steps">The routine.</param>
    /// <param name="until">By <see cref="Clock.RealTime"/>. A routine that takes longer is abandoned.</param>
    public static object? RunToEnd(IEnumerator steps, double until = double.PositiveInfinity)
    {
        object? last = null;
        while (Clock.RealTime < until && steps.MoveNext())
        {
            last = steps.Current;
            if (last is IEnumerator inner)
                last = RunToEnd(inner, until);
        }
        return last;
    }

    public void Stop()
    {
        _isStopped = true;
        if (!_isStepping)
            End();
    }

    internal void Step()
    {
        if (IsOver || _isStepping)
            return;
        if (!Owner.Exists())
        {
            Stop();
            return;
        }
        if (_lastFrame >= 0 && Owner.Node.StandsStillInTree)        // its first step comes all the same: without it no "finally" would run at its end
        {
            (_wait as GameTimeWait)?.Postpone(Clock.Delta);
            return;
        }
        _isStepping = true;
        try
        {
            if (!IsDue() && !_isStopped)
                return;
            _lastFrame = Clock.Frame;
            while (!_isStopped && Advance())
            {
            }
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"Routine of {Owner}");
            HasFailed = _isStopped = true;
        }
        finally
        {
            _isStepping = false;
        }
        if (_isStopped || _steps.Count == 0)
            End();
    }

    /// <summary>Every wait takes a frame at least, also in a routine that has begun in the middle of one.</summary>
    private bool IsDue() => (_lastFrame < Clock.Frame || WaitsForEndOfFrame) && _wait switch
    {
        IWait wait => wait.IsOver,
        Task task => task.IsCompleted,
        _ => true,
    };

    /// <summary>One step; true when the next one follows at once.</summary>
    private bool Advance()
    {
        _wait = null;
        IEnumerator top = _steps.Peek();
        if (!top.MoveNext())
        {
            _steps.Pop();
            (top as IDisposable)?.Dispose();
            return _steps.Count > 0;
        }
        switch (top.Current)
        {
            case null:
                return false;
            case IWait or Task:
                _wait = top.Current;
                return false;
            case IEnumerator inner:
                _steps.Push(inner);
                return true;
            default:
                throw new InvalidOperationException($"A routine cannot wait for a {top.Current.GetType().Name}.");
        }
    }

    private void End()
    {
        IsOver = true;
        while (_steps.TryPop(out IEnumerator? step))
        {
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                Log.Error(exception, $"Ending a routine of {Owner}");
            }
        }
    }
}
