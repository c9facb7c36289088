using System.Collections;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>Ends a stage: saves the results, shows its last pictures, and leads to what follows.</summary>
public sealed class EndGameController : ExtendedBehaviour<SM_StoryGame>
{
    private const float Pause = 0.25f;
    private const float MusicSeconds = 1.5f;
    private const float EffectSeconds = 0.5f;
    private const float BlackSeconds = 3f;
    private const float StillSeconds = 3f;
    private const string Animations = GlobalResourcesSetting.GA_Assetbundle;
    private const string Still = "still-";
    private const string Puppets = "spine-";

    /// <summary>After these stages the animation "another_end" is shown in place of the usual game over.</summary>
    private static readonly string[] AnotherEnd = ["8_14", "8_18"];

    private static readonly string[] RememberLoss = ["3_16", "8_20", "8_21"];

    private static StageDataManager Progress => StageDataManager.Instance!;

    public void ProcessEndGame(string stageIndex, GameCSVData lastRowData)
    {
        foreach (string picture in LastPictures(lastRowData))
            SceneManager.StillController.AddUnlockStill(picture[Still.Length..]);
        Save(() => NoteEnd(stageIndex, lastRowData));
        Run(End(stageIndex, lastRowData));
    }

    /// <summary>Called when the stage is lost: plays the stage with the bad ending, in the same scene.</summary>
    public void ProcessGotoBadEnd(string nextStage)
    {
        Save(() => Progress.SetFlag_StageClear(GlobalGameSetting.Current_Stage, nextStage, lineAnimation: false, debug: false, sync: true));
        Run(GoToBadEnd(nextStage));
    }

    public void ProcessBackToMiniGame()
    {
        Save(() => { });
        Run(BackToMiniGame());
    }

    /// <summary>Shows the card that ends a chapter, if this stage ends one, and returns to the chart.</summary>
    public void EndGameAnimation(string playingStage, string nextTag)
    {
        SceneManager.MainController.ChangeUIMode(GameMainController.GameUIMode.FullScreenUI);
        EventManager.Instance?.GameClearEvent(playingStage);
        SceneManager.CreateGameClearAnimation(playingStage, NextStage(playingStage, nextTag), playingStage == "1_6" ? call_PlayVideo : GoToChart);
    }

    public void call_PlayVideo() => SceneManager.PlayVideo(SceneBaseManager.enumPlayVideoName.PV, GoToChart);

    private static void GoTo(SceneName scene, float seconds) => SceneLoadManager.Instance?.LoadScene(scene, seconds);

    private static void GoToChart() => GoTo(SceneName.StorySelect, 0f);

    /// <summary>Saves all results of the stage together, before its last animation: the player can close the game during that and loses nothing.</summary>
    private void Save(Action noteEnd) => PPManager.TogetherForGood(() =>
    {
        SceneManager.SaveController.SaveStageStatus();
        noteEnd();
        Progress.GiveEarned();
    });

    private static void NoteEnd(string stage, GameCSVData row)
    {
        bool isGameOver = row.NextTagType == enumTextNextType.GameOver;
        if (isGameOver && RememberLoss.Contains(stage))
            Progress.Set_GameOverFlag(stage);
        bool isLost = isGameOver && row.Index_NextTag.Replace("gameover", "", StringComparison.Ordinal) != "";
        if (isLost || stage.StartsWith("Profile", StringComparison.Ordinal))
            return;
        Progress.Set_EndStageNo(stage);
        if (StageId.Of(stage).IsSpecial)
            Progress.SetStorySpecialStageRelease(stage, 2, sync: true);
        else
            Progress.SetFlag_StageClear(stage, isGameOver ? null : NextStage(stage, row.Index_NextTag), lineAnimation: !isGameOver, debug: false, sync: true);
    }

    /// <summary>The next stage: 1_3 for "csv1_3"; empty if there is none. After 5_25 it depends on what the player has decided.</summary>
    private static string NextStage(string stage, string nextTag) => stage switch
    {
        "5_25" => PPManager.GetString("string_save_5_26flag") == "yes" ? "5_26" : "5_27",
        _ => nextTag.StartsWith("csv", StringComparison.Ordinal) ? nextTag[3..] : "",
    };

    private static IEnumerable<string> LastPictures(GameCSVData row) => row.Dict_Actions
        .Where(action => action.Key == "endtalk")
        .Select(action => action.Value)
        .Where(picture => picture.StartsWith(Still, StringComparison.Ordinal) || picture.StartsWith(Puppets, StringComparison.Ordinal));

    private IEnumerator End(string stage, GameCSVData row)
    {
        using (Taps.Block())
        {
            yield return Waits.Seconds(Pause);
            StopSounds();
            yield return FadeToBlack();
        }
        ClearStage();
        SceneManager.SceneObject.CanvasUI?.SetActive("TalkUI", false);
        SceneManager.SceneObject.CanvasUI?.SetActive("SideMenu", false);
        if (row.Dict_Actions.Contains(new("endtalk", "automode_off")))
        {
            SceneManager.SelectTextTapMode = SM_StoryGame.enumTextTapMode.none;
            GlobalData.bAutoMode = false;
        }
        NotificationCenter.Instance?.PostNotification("GameEnd");
        if (row.Index_CustomTag.Contains(Still, StringComparison.Ordinal) || row.Index_CustomTag.Contains(Puppets, StringComparison.Ordinal))
        {
            SceneManager.MainController.ChangeUIMode(GameMainController.GameUIMode.FullScreenUI);
            foreach (string picture in LastPictures(row))
                yield return ShowLastPicture(picture);
        }
        if (row.NextTagType == enumTextNextType.GameOver)
        {
            ShowGameOver(stage);
        }
        else if (stage.StartsWith("Profile", StringComparison.Ordinal))
        {
            GlobalData.TargetChapterNo = enumChapterNo.Special;
            GoTo(SceneName.StorySelect, 0.5f);
        }
        else
        {
            EndGameAnimation(stage, row.Index_NextTag);
        }
    }

    private void StopSounds()
    {
        if (AudioManager.AudioManagerInstance is not { } sound)
            return;
        sound.StopBGM(MusicSeconds);
        if (!SceneManager.SoundController.StopLoops(EffectSeconds))
            sound.StopSE(EffectSeconds);
    }

    /// <summary>Removes the people, too, since a film may follow.</summary>
    private void ClearStage()
    {
        SceneManager.CharacterStandingController.destroyAllChara();
        SceneManager.BackgroundController.ClearData();
        SceneManager.StillController.InitStill("");
    }

    private IEnumerator FadeToBlack()
    {
        yield return Waits.For(done => SceneManager.EffectController.FadeUI_ToBlack(BlackSeconds, done));
    }

    private IEnumerator ShowLastPicture(string picture)
    {
        SceneManager.MainController.LoadBackground("bg_black", "");
        bool isPlayed = false;
        bool isStill = picture.StartsWith(Still, StringComparison.Ordinal);
        string name = picture[Still.Length..];
        if (isStill)
            SceneManager.StillController.InitStill(name);
        else
            SceneManager.StillController.InitSpine(name, () => isPlayed = true);
        yield return Waits.For(done => SceneManager.EffectController.FadeUI_OutBlack(Pause, done));
        yield return isStill ? Waits.Seconds(StillSeconds) : Waits.Until(() => isPlayed);
        yield return FadeToBlack();
        SceneManager.StillController.InitStill("");
    }

    private void ShowGameOver(string stage)
    {
        string name = AnotherEnd.Contains(stage) ? "another_end" : "chapter_gameover";
        Node? animation = AssetBundleLoader.Load<Template>(Animations, $"GameAnimation/{name}/{name}")?.Create(SceneManager.SceneObject.Panel_UIEffect);
        if (animation?.Get<ITapAnimation>() is { } ending)
            ending.OnScreenTap = () => GoTo(SceneName.StorySelect, 0.5f);
        else
            GoTo(SceneName.StorySelect, 0.5f);                      // there is nothing to tap, and the screen would stay black
    }

    private IEnumerator GoToBadEnd(string nextStage)
    {
        using var taps = Taps.Block();
        AudioManager.AudioManagerInstance?.StopBGM(Pause);
        yield return Waits.Seconds(Pause);
        ClearStage();
        SceneManager.StageLoader.PlayStory(nextStage, showLoadingView: false);
    }

    private IEnumerator BackToMiniGame()
    {
        using var taps = Taps.Block();
        yield return Waits.Seconds(Pause);
        AudioManager.AudioManagerInstance?.StopBGM(MusicSeconds);
        yield return FadeToBlack();
        ClearStage();
        GoTo(SceneName.MiniGame, 0f);
    }
}

/// <summary>An animation that continues when the player taps it.</summary>
public interface ITapAnimation
{
    Action? OnScreenTap { set; }
}
