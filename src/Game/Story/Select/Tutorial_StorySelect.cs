using Game.App;
using Game.Framework;

namespace Game.Story;

/// <summary>How far the player has come in the first lessons, which lead from the first chapter over the lobby to the second one.</summary>
public sealed class Tutorial_StorySelect : ExtendedBehaviour
{
    public const int InChapter1 = 1;
    public const int AfterChapter1 = 10;
    public const int ToChapter2 = 11;
    public const int Told = 40;
    public const int Over = 99;

    public enum Tut_SS_Status
    {
        InitialStatus = 0,
        PlayingChapter1 = 1,
        PlayingChapter2 = 2,
        GotoTapGame = 3,
        TapGameTutorialEnd = 4,
        HomeTutorialEnd = 5,
        EndTutorial = 6,
    }

    /// <summary>The index as last read.</summary>
    public int TutorialIndex { get; private set; }

    public bool isTutorial => TutorialIndex > 0;

    public static Tut_SS_Status StatusOf(int index) => index switch
    {
        > 0 and < 10 => Tut_SS_Status.PlayingChapter1,
        >= 10 and < 20 => Tut_SS_Status.PlayingChapter2,
        >= 20 and < 30 => Tut_SS_Status.GotoTapGame,
        >= 30 and < 40 => Tut_SS_Status.TapGameTutorialEnd,
        >= 40 and < 50 => Tut_SS_Status.HomeTutorialEnd,
        Over => Tut_SS_Status.EndTutorial,
        _ => Tut_SS_Status.InitialStatus,
    };

    public int GetTutorialIndex() => TutorialIndex = PPManager.GetInt(PPKey.int_Tutorial_StorySelect);

    public void SetTutorialIndex(int value) => PPManager.SetInt(PPKey.int_Tutorial_StorySelect, value, autoSave: true, autoSync: true);

    public Tut_SS_Status Get_Tutorial_StorySelectStatus() => StatusOf(PPManager.GetInt(PPKey.int_Tutorial_StorySelect));
}
