using System.Collections;

namespace Game.Framework;

/// <summary>Delayed calls. They are cancelled when the component's node is hidden or destroyed.</summary>
public abstract partial class WaitBehaviour : Component
{
    /// <summary>Calls the action after this many seconds of game time, or in the next frame if it is 0.</summary>
    public void Wait(float seconds, Action action) => Run(After(Waits.Seconds(seconds), action));

    public void Wait(IWait wait, Action action) => Run(After(wait, action));

    private static IEnumerator After(object wait, Action action)
    {
        yield return wait;
        action();
    }
}
