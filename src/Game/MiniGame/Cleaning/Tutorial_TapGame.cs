using Game.App;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>Teaches a new player to clean, up to his first rank and through all buttons.</summary>
public sealed class Tutorial_TapGame : TapJobGameAbstract
{
    /// <summary>1 to 4, or <see cref="TutorialManager.TUTORIAL_END_INDEX"/>.</summary>
    public int TutorialIndex { get; private set; } = TutorialManager.TUTORIAL_END_INDEX;

    public bool isTutorial => TutorialIndex < TutorialManager.TUTORIAL_END_INDEX;

    public int GetTutorialIndex() => TutorialIndex = PPManager.GetInt(PPKey.int_Tutorial_TapGame, 1);

    /// <summary>Remembers how far the player is, for the next visit.</summary>
    public static void SetTutorialIndex(int value) => PPManager.SetInt(PPKey.int_Tutorial_TapGame, value, autoSync: true);

    public void TutorialStart()
    {
    }

    /// <summary>A piece was swept in the first part.</summary>
    public void TrashClean()
    {
    }

    /// <summary>The fever of the lesson is over.</summary>
    public void Clean_2_3_FeverEnd()
    {
    }

    /// <summary>The first new rank was told.</summary>
    public void Clean_4_1()
    {
    }
}
