using System.Collections;

namespace Game.Framework;

/// <summary>Runs routines that do not belong to any scene, so a change of scene does not stop them.</summary>
public static class Background
{
    private static readonly PerWorld<Runner> Here = new(MakeRunner);

    public static Routine Run(IEnumerator steps) => Here.Value.Run(steps);

    /// <summary>The same for a routine with a result. The task ends on the main thread, and another routine can wait for it.</summary>
    public static Task<T> ToTask<T>(Func<Action<T>, IEnumerator> steps)
    {
        var answer = new TaskCompletionSource<T>();
        Run(Answer(steps, answer));
        return answer.Task;
    }

    private static IEnumerator Answer<T>(Func<Action<T>, IEnumerator> steps, TaskCompletionSource<T> answer)
    {
        try
        {
            yield return steps(value => answer.TrySetResult(value));
        }
        finally
        {
            answer.TrySetCanceled();                    // if an error has ended it
        }
    }

    private static Runner MakeRunner()
    {
        var node = new Node(nameof(Background));
        node.KeepAcrossScenes();
        return node.Add<Runner>();
    }

    private sealed class Runner : Component;
}
