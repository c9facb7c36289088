using System.Collections;
using Game.Framework;

namespace Game.Story;

public sealed partial class GameMainController
{
    /// <summary>Plays a talk. The callback is called with its tag when it has ended.</summary>
    public void ShowTalk(string talkTag, Action<string>? onEndTalk = null)
    {
        _onEndTalk = onEndTalk ?? _onEndTalk;
        ShowTalk([talkTag]);
    }

    /// <summary>
    /// Plays one talk of a list: "lamp@wick" while the player holds the wick, each of the others once, and the last one again and again. "wait:0.5" waits.
    /// </summary>
    public void ShowTalk(List<string> entries) => Run(_ShowTalk([.. entries.Where(entry => entry.HasValue())]));

    private IEnumerator _ShowTalk(List<string> entries)
    {
        Node overlay = SceneManager.ShowOverlay(nameof(ShowTalk));
        try
        {
            for (int i = 0; i < entries.Count; i++)
            {
                string entry = entries[i];
                if (entry.StartsWith("wait", StringComparison.Ordinal))
                {
                    yield return Waits.Seconds(SecondsOf(entry[(entry.IndexOf(':') + 1)..]));
                }
                else if (IsItsTurn(entry, isLast: i == entries.Count - 1))
                {
                    StartTalkWithTag(entry.Split('@')[0]);
                    yield break;
                }
            }
        }
        finally
        {
            overlay.Destroy();
        }
    }

    private bool IsItsTurn(string entry, bool isLast)
    {
        if (entry.Split('@') is [_, var item, ..])
            return SceneManager.ItemsController.SelectingItem?.ItemID == item;
        GameAutoSaveController flags = SceneManager.SaveController;
        if (!isLast && flags.ContainsFlag(StoryFlag.Tapped(entry)))
            return false;
        flags.SetFlag(StoryFlag.Tapped(entry), StoryFlag.Yes);
        return true;
    }
}
