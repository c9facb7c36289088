using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>A picture over the whole story scene: it comes out of black, waits for a tap, and goes back into black.</summary>
public abstract class StoryCard : ExtendedBehaviour<SM_StoryGame>
{
    protected const float ClosingSeconds = 3f;

    // Set by the template
    public Node goTapBtn = null!;
    public Image spFadeObj = null!;

    /// <summary>Out of black, or into it. A tap is seen to have counted at once.</summary>
    public void fadeInOut(bool isFadeIn, float seconds, Action? then = null)
    {
        spFadeObj.Node.Active = true;
        spFadeObj.Color = Color.Black;
        spFadeObj.Alpha = isFadeIn ? 1f : 0f;
        spFadeObj.FadeTo(isFadeIn ? 0f : 1f, seconds, isFadeIn ? Ease.OutQuad : Ease.Linear).OnDone(then);
    }

    /// <summary>Loads an animation that stands still at its start until its time scale is 1.</summary>
    protected static PuppetEntry? Hold(Puppet puppet, string clip)
    {
        PuppetEntry? movement = puppet.Play(clip, mixSeconds: 0f);
        movement?.TimeScale = 0f;
        return movement;
    }

    protected static void BeginVignette() =>
        CamEfMng.instance?.VignetteOn(CamEfMng.enumTgLay.UI, false, 0f, 0.3f, 2f, 0.2f, Color.Black, shake: true);

    protected static void EndVignette() => CamEfMng.instance?.VignetteOff(CamEfMng.enumTgLay.UI, false, 0.5f, 0f, 1f);
}
