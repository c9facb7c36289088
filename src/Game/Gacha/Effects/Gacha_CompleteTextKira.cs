using System.Collections;
using Game.App;

namespace Game.Gacha;

/// <summary>The lettering of a finished card: it grows, and a white copy bursts off it.</summary>
public sealed class Gacha_CompleteTextKira : ExtendedBehaviour<SceneBaseManager>
{
    private const float StepSeconds = 0.02f;

    // Set by the template
    public Node goComplete = null!;
    public Node goCompleteW = null!;

    /// <summary>A band of light over the lettering.</summary>
    public Shine matComplete = null!;

    private float fTmp = 1f;

    /// <summary>Lets the light cross the lettering.</summary>
    public void whiteKira() => Run(Cross());

    protected override void OnStart()
    {
        matComplete.Place = fTmp;
        Run(Appear());
    }

    private IEnumerator Appear()
    {
        yield return Waits.Seconds(1f);
        goComplete.Active = true;
        goComplete.ScaleTo(1f, 2f, Ease.InExpo);
        yield return Waits.Seconds(2f);
        goCompleteW.Active = true;
        goCompleteW.ScaleTo(2f, 2f, Ease.OutQuart);
        goCompleteW.Get<Image>()!.FadeTo(0f, 2f, Ease.Linear);
    }

    private IEnumerator Cross()
    {
        for (fTmp -= 0.1f; fTmp > 0f; fTmp -= 0.1f)
        {
            matComplete.Place = fTmp;
            yield return Waits.Seconds(StepSeconds);
        }
    }
}
