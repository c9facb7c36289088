using System.Collections;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private bool _isSkipping;

    /// <summary>Rows are being skipped: they change everything that they would have changed, but effects that only last a moment are left out.</summary>
    public bool IsPassingOver { get; private set; }

    /// <summary>Skips the remaining lines in this place, and goes on from the last of them. The state is then the same as after reading them.</summary>
    public void SkipTalk()
    {
        if (_isSkipping || !_isSpeaking || _step is not null || _actingRows > 0 || CurrentGameUIMode != GameUIMode.TalkUI)
            return;
        AudioManager.AudioManagerInstance?.StopVoice(0.2f);
        Run(_SkipTalk());
    }

    private IEnumerator _SkipTalk()
    {
        _isSkipping = true;
        Node overlay = SceneManager.ShowOverlay(nameof(SkipTalk));
        try
        {
            IsPassingOver = true;
            int first = _rowIndex;
            bool isLost = false;
            while (NextRowHere() is { } next && !(isLost = IsLostBy(GetCurrentRowData)))
            {
                Routine.RunToEnd(Leave(GetCurrentRowData, next));
                _rowIndex++;
                yield return Begin(next);
            }
            IsPassingOver = false;
            SceneManager.SoundController.PlayMissedMusic();
            if (isLost)
            {
                Lose();
                yield break;
            }
            if (_rowIndex != first)
                StandAtTheEndOf(GetCurrentRowData);
            Step();
            yield return Waits.Seconds(0.5f);
        }
        finally
        {
            IsPassingOver = _isSkipping = false;
            overlay.Destroy();
        }
    }

    /// <summary>The way to another place is not skipped.</summary>
    private GameCSVData? NextRowHere() =>
        _rowIndex + 1 < _rows.Count && _rows[_rowIndex + 1] is var next
        && (next.Index_Bg == "" || next.Index_Bg == SceneManager.BackgroundController.ActiveBackgroundName) ? next : null;

    /// <summary>What follows may leave the people and the picture as they are, and a question its line, too.</summary>
    private void StandAtTheEndOf(GameCSVData row)
    {
        SceneManager.StillController.InitStill(row.Index_Illust);
        SceneManager.CharacterStandingController.showChara(row);
        if (row.NextTagType == enumTextNextType.Question)
            _TalkUI.ShowText(row);
    }
}
