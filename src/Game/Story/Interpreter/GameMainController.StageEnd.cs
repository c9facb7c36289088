using System.Globalization;
using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    /// <summary>The stage that follows when this one ends badly; empty for none.</summary>
    private string _gameOverStage = "";

    public enum EndGameType
    {
        Normal = 0,
        BadEnd = 1,
        MiniGame = 2,
    }

    /// <summary>Whether a next tag leads to a bad end, which is then remembered for <see cref="EndGame"/>.</summary>
    public bool Check_GoStraight_GameOver(string nextTag)
    {
        if (!StageExit.IsGameOver(nextTag))
            return false;
        _gameOverStage = StageExit.StageOf(nextTag);
        return true;
    }

    /// <summary>Every stage ends here, unless the player leaves by the menu.</summary>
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
                SceneManager.LeaveStage();              // nowhere to go: as if the player had left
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
