using System.Collections;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private const string Miss = "miss";
    private const string Search = "tansaku";
    private const string Interrogation = "zinmon";
    private const string FilteredSound = "soundeffect:";

    /// <summary>The current transition to the next row. Until it has ended, taps do not continue the dialogue.</summary>
    private IEnumerator? _step;

    private string _lastLogged = "";

    /// <summary>True from the first row of a block to its end. Only then can the next row be requested, also by auto mode.</summary>
    private bool _isSpeaking;

    /// <summary>The music that was last started by a row.</summary>
    private SoundHandle? _music;

    /// <summary>Requests the next line, for the player or a text mode. Ignored while a row is still running its actions.</summary>
    public void CheckNextTalk()
    {
        if (_actingRows == 0)
            Step();
    }

    /// <summary>Shows the still of the next row in advance.</summary>
    public void chkNextStill()
    {
        if (_rowIndex < _rows.Count - 1)
            SceneManager.StillController.InitStill(_rows[_rowIndex + 1].Index_Illust);
    }

    /// <summary>Puts the people of the next row who have no entrance in their places before the picture fades in, so that the room is not empty.</summary>
    public void chkNextPeople()
    {
        if (!IsPassingOver && _rowIndex < _rows.Count - 1)
            SceneManager.CharacterStandingController.StandReady(_rows[_rowIndex + 1]);
    }

    private void Step()
    {
        if (_step is not null || !_isSpeaking)
            return;
        _step = _CheckNextTalk();
        Run(_step);
    }

    /// <summary>Continues with the next row, or ends the block.</summary>
    private IEnumerator _CheckNextTalk()
    {
        Node overlay = SceneManager.ShowOverlay("");
        try
        {
            if (_rowIndex >= _rows.Count)
                yield break;
            GameCSVData row = GetCurrentRowData;
            GameCSVData? next = _rowIndex + 1 < _rows.Count ? _rows[_rowIndex + 1] : null;
            if (IsLostBy(row))
            {
                Lose();
                yield break;
            }
            yield return Leave(row, next);
            if (next is null)
            {
                if (row.Index_displayEffect == Interrogation)
                    row.NextTagType = enumTextNextType.None;
                EndTalk();
            }
            else
            {
                _rowIndex++;
                StartTalk();
            }
            SceneManager.SaveController._CurrentCSVRow = _rowIndex;
        }
        finally
        {
            _step = null;
            overlay.Destroy();
        }
    }

    /// <summary>Ends the effects of a row, and plays the transition to the next one.</summary>
    private IEnumerator Leave(GameCSVData row, GameCSVData? next)
    {
        (string background, string option) = next is null ? LookAhead(row) : (next.Index_Bg, next.Index_BgOption);
        yield return SceneManager.EffectController.setDispEffectEnd(row.Index_displayEffect);
        yield return SceneManager.CharacterStandingController.ctrAfterMoveCharaEffect();
        yield return SceneManager.EffectController.ctrFadeFunction(row.Index_FadeTime, background, next?.Index_MoveSE ?? "", () =>
        {
            if (background != "")
                LoadBackground(background, option);
            else if (option != "")
                SceneManager.BackgroundController.BackgroundOption(option);
        });
    }

    /// <summary>
    /// Finds out what can change during the transition out of a block: the place to which its end leads or, if the story stays where it is, what the next block
    /// shows there.
    /// </summary>
    private (string Background, string Option) LookAhead(GameCSVData last)
    {
        if (last.Dict_Actions.Find(action => action.Key == EndAction && action.Value.StartsWith(PlaceAtEnd, StringComparison.Ordinal)).Value is { } place)
            return (place[PlaceAtEnd.Length..], "");
        if (last.NextTagType != enumTextNextType.NextTag || !_blocks.TryGetValue(last.Index_NextTag, out List<GameCSVData>? rows))
            return ("", "");
        GameCSVData first = rows[0];
        return first.Index_BgOption != "" && first.Index_Bg == SceneManager.BackgroundController.ActiveBackgroundName
            ? (first.Index_Bg, first.Index_BgOption)
            : ("", "");
    }

    /// <summary>Presents the current row, in the order in which the player should notice things.</summary>
    private IEnumerator _StartTalk()
    {
        GameCSVData row = GetCurrentRowData;
        yield return Apply(row);
        _TalkUI.Node.Find("TalkWindow/voicemark")?.Active = row.Index_Voice != "" && !row.Index_Voice.Contains("_s_", StringComparison.Ordinal);
        if (row.Index_Serif != "")
            _TalkUI.ShowText(row);
        if (row.Index_Voice != "")
            SceneManager.SoundController.Play_Voice(row.Index_Voice);
        SceneManager.CharacterStandingController.showChara(row);
        if (row.Index_Serif != "")
            yield break;
        if (row.Dict_Actions.Exists(action => action.Key == PlayAction))
            CheckNextTalk();                            // the row only had this animation to show
        else
            _TalkUI.ShowText(row);                      // last: how long it stays depends on who comes and what is heard
    }

    /// <summary>Applies everything that a row changes. Skipped rows are applied in the same way.</summary>
    private IEnumerator Apply(GameCSVData row)
    {
        GameSoundController sounds = SceneManager.SoundController;
        AudioManager.AudioManagerInstance?.StopVoice(0f);
        sounds.EndMusicAfterRow();
        SceneManager.StillController.InitStill(row.Index_Illust);
        if (row.Index_displayEffect is not ("" or Search or Interrogation))     // these two are shown at the end of the block
        {
            SceneManager.SaveController.SetFlag(StoryFlag.ScreenEffect, row.Index_displayEffect);
            SceneManager.EffectController.setDispEffect(row.Index_displayEffect);
        }
        if (row.Index_BGM != "")
            sounds.Play_BGM(row.Index_BGM, music => _music = music ?? _music);
        if (sounds.strAfterSound is not "" and var held)
        {
            sounds.strAfterSound = "";
            sounds.Play_SE(held);
        }
        if (row.Index_SE != "")
            sounds.Play_SE(row.Index_SE, sound => Filter(sound, row.Index_CustomTag));
        if (row.Dict_Actions.Count > 0)
        {
            _TalkUI.ResetText();
            yield return _DoTalkAction(row.Dict_Actions);
        }
        if (row.Index_BgOption != "")
            SceneManager.BackgroundController.BackgroundOption(row.Index_BgOption);
        if (row.Index_Serif != "" && row.Index_Serif != _lastLogged)
            LogText.Push($"{row.Index_Name}\n{row.Index_Serif}\n{row.Index_CharacterICON}{(row.Index_Voice == "" ? "" : "\n")}{row.Index_Voice}");
        _lastLogged = row.Index_Serif;
    }

    private static void Filter(SoundHandle? sound, string customTag)
    {
        if (sound is null || !customTag.StartsWith(FilteredSound, StringComparison.Ordinal))
            return;
        switch (customTag[FilteredSound.Length..])
        {
            case "echo":
                sound.Filter = new Echo();
                break;
            case "reverb":
                sound.Filter = new Reverb();
                break;
        }
    }
}
