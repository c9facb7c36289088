// These members work, but the game itself does not call them.

using System.Collections;
using Game.Framework;

namespace Game.Ui;

/// <summary>Has no visible effect: the picture stays sharp. <see cref="blurPing"/> still takes as long as a blur would.</summary>
public sealed class SuperBlurManager : WaitBehaviour
{
    private const float PingPause = 0.6f;

    public void startBlur(Camera camera, float duration = 1f, int iterations = 1, float startValue = 0f)
    {
    }

    public void reverseBlur()
    {
    }

    /// <summary>Blocks taps for as long as a blur would come, stay and go.</summary>
    public void blurPing(Camera camera, float duration = 1f, float startValue = 0f, float endValue = 1f) => Run(IE_BlurPing(duration));

    private static IEnumerator IE_BlurPing(float duration)
    {
        using IDisposable taps = Taps.Block();
        yield return Waits.Seconds(duration + PingPause + duration);
    }
}
