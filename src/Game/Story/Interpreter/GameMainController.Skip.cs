using System.Collections;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    /// <summary>What a row does for the rest of the story, also when nobody has seen it.</summary>
    private static readonly string[] LastingActions = ["tap_set", "tap_anothertag_set", "delete_key", "delete_item"];

    private bool isSkiping;

    /// <summary>Jumps over the lines that are left in this place. What they would have left behind is there all the same.</summary>
    public void SkipTalk()
    {
        if (isSkiping || !_isSpeaking || IEnum_CheckingNextTalk is not null || _actingRows > 0 || CurrentGameUIMode != GameUIMode.TalkUI)
            return;
        AudioManager.AudioManagerInstance?.StopVoice(0.2f);
        Run(_SkipTalk());
    }

    private IEnumerator _SkipTalk()
    {
        isSkiping = true;
        Node overlay = SceneManager.ShowOverlay(nameof(SkipTalk));
        try
        {
            SceneManager.CharacterStandingController.resetAllFaceMouth();
            SceneManager.SoundController.Play_SE("no");
            var skipped = new SkippedRows(_RunningCSVData, _CurrentCSVRow, SceneManager.BackgroundController.ActiveBackgroundName);
            skipped.Stills.ForEach(SceneManager.StillController.AddUnlockStill);
            GameCSVData seen = GetCurrentRowData;
            for (; _CurrentCSVRow < skipped.Target; _CurrentCSVRow++)
            {
                if (!PassOver(GetCurrentRowData, seen))
                    yield break;
            }
            GameCSVData target = GetCurrentRowData;
            SceneManager.EffectController.EndLooks(target.Index_displayEffect);
            Announce(target.Index_Damage);
            if (_CurrentCSVRow == _RunningCSVData.Count - 1)
                skipped.Options.ForEach(SceneManager.BackgroundController.BackgroundOption);
            if (skipped.Zoom != "")
                target.Dict_Actions.Add("autozoom", skipped.Zoom);
            if (target != seen)                         // else a film that the player has just seen would begin again
                yield return _DoTalkAction(target.Dict_Actions);
            if (skipped.HasMiss && !TakeMiss())
                yield break;
            Step();                                     // before the rest: it ends the row's effect, and what that leaves is cleared with all others
            PlayLastMusic(skipped.Music, target);
            SceneManager.EffectController.resetEffectAll();
            SceneManager.StillController.InitStill(target.Index_Illust);
            yield return Waits.Seconds(0.5f);
        }
        finally
        {
            overlay.Destroy();
            isSkiping = false;
        }
    }

    /// <summary>False when the player has lost with this row.</summary>
    private bool PassOver(GameCSVData row, GameCSVData seen)
    {
        foreach ((string key, string value) in row == seen ? [] : row.Dict_Actions)
        {
            if (LastingActions.Contains(key))
                RowActions[key](this, value);
            else if (key == "tap_action" && value.StartsWith("closezoom", StringComparison.Ordinal))
                ChangePlace(value);
        }
        SceneManager.EffectController.EndLooks(row.Index_displayEffect);
        SceneManager.EffectController.EndLooks(RowFade.Read(row.Index_FadeTime).Command);
        Announce(row.Index_Damage);
        return row.Index_displayEffect != Miss || TakeMiss();
    }

    private void PlayLastMusic(string music, GameCSVData target)
    {
        bool isOver = StageIndex.StartsWith("ed", StringComparison.OrdinalIgnoreCase) && target.NextTagType == enumTextNextType.None;
        if (music != "" && !isOver && target.NextTagType != enumTextNextType.StageEnd)
            SceneManager.SoundController.Play_BGM(music);
    }
}
