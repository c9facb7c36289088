// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using System.Collections;

namespace Game.Framework;

public abstract partial class WaitBehaviour
{
    public void WaitRoutine(IEnumerator routine, Action action) => Run(After(routine, action));

    /// <summary>At the end of this frame, after it has been drawn.</summary>
    public void WaitEndOfFrame(Action action) => Run(After(Waits.EndOfFrame, action));
}
