// These members work, but the game itself does not call them.

using System.Globalization;
using Game.Ui;

namespace Game.Story;

public sealed partial class GameAutoSaveController
{
    public void LoadAutoSave(IEnumerable<KeyValuePair<string, string>> flags)
    {
        foreach ((string key, string value) in flags)
            SetFlag(key, value);
    }

    /// <summary>Saves the player's position as flags, for a report.</summary>
    public void AddSomeImportanceInfo()
    {
        SetFlag("Current_CSVRow", _CurrentCSVRow.ToString(CultureInfo.InvariantCulture));
        SetFlag("Current_ListItem", string.Join(',', ListItemsHaving));
        SetFlag(StoryFlag.Music, AudioManager.AudioManagerInstance?.PlayBGMName ?? "");
    }
}
