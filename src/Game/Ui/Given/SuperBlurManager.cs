// These members work, but the game itself does not call them.

using System.Collections;
using Game.Framework;

namespace Game.Ui;

/// <summary>A blur that is never seen: the picture stays sharp. Who calls <see cref="blurPing"/> still waits for as long as one would take.</summary>
public sealed class SuperBlurManager : WaitBehaviour
{
    private const float PingPause = 0.6f;

    public void startBlur(Camera camera, float duration = 1f, int iterations = 1, float startValue = 0f)
    {
    }

    public void reverseBlur()
    {
    }

    /// <summary>Taps rest while the blur would come, stay and go.</summary>
    public void blurPing(Camera camera, float duration = 1f, float startValue = 0f, float endValue = 1f) => Run(IE_BlurPing(duration));

    private static IEnumerator IE_BlurPing(float duration)
    {
        using IDisposable taps = Taps.Block();
        yield return Waits.Seconds(duration + PingPause + duration);
    }
}
