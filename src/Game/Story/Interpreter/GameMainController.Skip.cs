using System.Collections;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private bool _isSkipping;

    /// <summary>True while rows are being skipped. They are applied like others, but without effects that only last a moment.</summary>
    public bool IsPassingOver { get; private set; }

    /// <summary>Skips the remaining lines in this place, and continues after the last one. The result is the same as if they had been read.</summary>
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
                yield return Apply(next);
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

    /// <summary>The next row; null if it plays in another place, because the transition there is not skipped.</summary>
    private GameCSVData? NextRowHere() =>
        _rowIndex + 1 < _rows.Count && _rows[_rowIndex + 1] is var next
        && (next.Index_Bg == "" || next.Index_Bg == SceneManager.BackgroundController.ActiveBackgroundName) ? next : null;

    /// <summary>Shows people, picture and, for a question, the line of the last row, because what follows might leave them as they are.</summary>
    private void StandAtTheEndOf(GameCSVData row)
    {
        SceneManager.StillController.InitStill(row.Index_Illust);
        SceneManager.CharacterStandingController.showChara(row);
        if (row.NextTagType == enumTextNextType.Question)
            _TalkUI.ShowText(row);
    }
}
