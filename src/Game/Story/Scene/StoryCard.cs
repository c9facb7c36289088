using Game.App;
using Game.Ui;

namespace Game.Story;

/// <summary>A picture over the whole story scene: it fades in from black, waits for a tap, and fades out to black.</summary>
public abstract class StoryCard : ExtendedBehaviour<SM_StoryGame>
{
    protected const float ClosingSeconds = 3f;

    // Set by the template
    public Node goTapBtn = null!;
    public Image spFadeObj = null!;

    /// <summary>Fades in from black, or out to it. Fading out starts at full speed, so that the player sees at once that his tap has counted.</summary>
    public void fadeInOut(bool isFadeIn, float seconds, Action? then = null)
    {
        spFadeObj.Node.Active = true;
        spFadeObj.Color = Color.Black;
        spFadeObj.Alpha = isFadeIn ? 1f : 0f;
        spFadeObj.FadeTo(isFadeIn ? 0f : 1f, seconds, isFadeIn ? Ease.OutQuad : Ease.Linear).OnDone(then);
    }

    /// <summary>Starts an animation that is held at its beginning until its time scale is set to 1.</summary>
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
