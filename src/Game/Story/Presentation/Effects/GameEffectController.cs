using System.Collections;
using Game.Framework;

namespace Game.Story;

/// <summary>What happens to the whole picture: fades between rows, quakes, flashes.</summary>
public sealed class GameEffectController : ExtendedBehaviour<SM_StoryGame>
{
    public bool bFastLock;
    public bool isTutorialCheck;

    /// <summary>Somebody keeps the taps off: the end of a fade does not turn them on.</summary>
    public bool bEnableLock;

    public void setDispEffect(string effect, Action? completion = null, int slot = 0) => completion?.Invoke();

    public IEnumerator setDispEffectEnd(string effect)
    {
        yield break;
    }

    /// <summary>The way to the next row. The place changes at its dark point.</summary>
    public IEnumerator ctrFadeFunction(string transition, string nextBackground, string moveSound, Action? load)
    {
        if (nextBackground != "")
            load?.Invoke();
        yield break;
    }

    public void FadeScene(float outSeconds, float inSeconds, Action? atDark, Action? atEnd)
    {
        atDark?.Invoke();
        atEnd?.Invoke();
    }

    public void FadeUI_ToBlack(float seconds, Action? completion = null) => completion?.Invoke();

    public void FadeUI_OutBlack(float seconds, Action? completion = null) => completion?.Invoke();

    public void resetEffectAll()
    {
    }
}
