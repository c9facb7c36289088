// These members work, but the game itself does not call them.

using System.Collections;

namespace Game.Framework;

public abstract partial class WaitBehaviour
{
    public void WaitRoutine(IEnumerator routine, Action action) => Run(After(routine, action));

    /// <summary>Calls the action at the end of this frame, after it has been drawn.</summary>
    public void WaitEndOfFrame(Action action) => Run(After(Waits.EndOfFrame, action));
}
