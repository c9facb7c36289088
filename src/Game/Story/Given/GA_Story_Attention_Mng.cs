// These members work, but the game itself does not call them.

using System.Collections;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// A card that has to be read: it fades in from black in silence, stays for a fixed time, whatever is tapped, and then shows what follows it.
/// </summary>
public sealed class GA_Story_Attention_Mng : Component
{
    private const float BeforeSeconds = 0.7f;
    private const float FadeSeconds = 2f;
    private const float ReadSeconds = 4f;

    // Set by the template
    public Image imgFadeObj = null!;
    public Node goStillTextMainStill = null!;

    [FromContent]
    public void startAnimation()
    {
        AudioManager.AudioManagerInstance?.StopBGM(0f);
        Run(Show());
    }

    private IEnumerator Show()
    {
        yield return Waits.Seconds(BeforeSeconds);
        fadeInOut(isRevealed: true);
        yield return Waits.Seconds(FadeSeconds + ReadSeconds);
        fadeInOut(isRevealed: false);
        yield return Waits.Seconds(FadeSeconds);
        goStillTextMainStill.Active = true;
        Node.Active = false;
    }

    private void fadeInOut(bool isRevealed)
    {
        (imgFadeObj.Color, imgFadeObj.Alpha) = (Color.Black, isRevealed ? 1f : 0f);
        imgFadeObj.Node.Active = true;
        imgFadeObj.FadeTo(isRevealed ? 0f : 1f, FadeSeconds);
    }
}
