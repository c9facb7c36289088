using System.Collections;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameMainController
{
    private bool _isSkipping;

    /// <summary>
    /// Nobody sees or hears the rows that begin now. They change all that they would have changed; whoever shows something only for a moment shows nothing.
    /// </summary>
    public bool IsPassingOver { get; private set; }

    /// <summary>
    /// Jumps over the lines that are left in this place, and leads on from the last of them. The player then stands where he would have read himself to.
    /// </summary>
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
