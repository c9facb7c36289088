using System.Collections;
using Game.Framework;

namespace Game.Story;

/// <summary>The people on the stage, and the close-up of the player.</summary>
public sealed class GameCharacterStandingController : ExtendedBehaviour<SM_StoryGame>
{
    public Node Panel_SubCharacter = null!;         // set by the scene file

    /// <summary>People walk or turn.</summary>
    public bool bMoving { get; private set; }

    /// <summary>People fade in or out.</summary>
    public bool bCharaFadeInOut { get; private set; }

    public float fMoveDuration { get; private set; }

    public void showChara(GameCSVData row)
    {
    }

    public void destroyAllChara()
    {
    }

    public void resetAllFaceMouth()
    {
    }

    public void setMouseLoopStopHub()
    {
    }

    /// <summary>Waits until those who leave are gone.</summary>
    public IEnumerator ctrAfterMoveCharaEffect()
    {
        yield break;
    }

    /// <summary>Fades the close-up character in or out.</summary>
    public void characterActiveHide(bool isShown)
    {
    }

    public void onNeko()
    {
    }

    public void offNeko()
    {
    }
}
