using System.Globalization;
using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    /// <summary>The stage with the bad ending of this one; empty if there is none.</summary>
    private string _gameOverStage = "";

    public enum EndGameType
    {
        Normal = 0,
        BadEnd = 1,
        MiniGame = 2,
    }

    /// <summary>Whether a next tag leads to a bad ending. If so, <see cref="EndGame"/> will play it.</summary>
    public bool Check_GoStraight_GameOver(string nextTag)
    {
        if (!StageExit.IsGameOver(nextTag))
            return false;
        _gameOverStage = StageExit.StageOf(nextTag);
        return true;
    }

    /// <summary>Called at every end of a stage, except when the player leaves it by the menu.</summary>
    public void EndGame(EndGameType end)
    {
        SceneManager.CharacterStandingController.setMouseLoopStopHub();
        SceneManager.StartTrackingAutoSave = false;
        SceneManager.IsOver = true;
        PPManager.SetString(PPKey.string_AutoSave, "", autoSave: true, autoSync: true);
        if (end != EndGameType.BadEnd && _gameOverStage != "")
            PPManager.SetString(HealthKey(StageIndex), _health.ToString("0.00", CultureInfo.InvariantCulture), autoSave: true, autoSync: true);
        switch (end)
        {
            case EndGameType.BadEnd when _gameOverStage == "":
                SceneManager.LeaveStage();              // there is no stage to play, so this is treated as if the player had left
                break;
            case EndGameType.BadEnd:
                SceneManager.EndGameController_.ProcessGotoBadEnd(_gameOverStage);
                break;
            case EndGameType.MiniGame:
                SceneManager.EndGameController_.ProcessBackToMiniGame();
                break;
            default:
                SceneManager.EndGameController_.ProcessEndGame(StageIndex, GetCurrentRowData);
                break;
        }
    }

    private void EndStage(GameCSVData row)
    {
        StageExit exit = StageExit.Choose(row.Index_NextTag, SceneManager.SaveController.AutoParseCondition);
        switch (exit.Kind)
        {
            case StageExitKind.Bad:
                Check_GoStraight_GameOver(exit.Tag);
                EndGame(EndGameType.BadEnd);
                break;
            case StageExitKind.Block:
                StartTalkWithTag(exit.Tag);
                break;
            default:
                if (exit.Tag != row.Index_NextTag)
                    row.Index_NextTag = exit.Tag;
                EndGame(EndGameType.Normal);
                break;
        }
    }
}
