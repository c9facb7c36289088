// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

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

    /// <summary>Notes for a report where the player stands.</summary>
    public void AddSomeImportanceInfo()
    {
        SetFlag("Current_CSVRow", _CurrentCSVRow.ToString(CultureInfo.InvariantCulture));
        SetFlag("Current_ListItem", string.Join(',', ListItemsHaving));
        SetFlag(StoryFlag.Music, AudioManager.AudioManagerInstance?.PlayBGMName ?? "");
    }
}
