// These members work, but the game itself does not call them.

namespace Game.Story;

public sealed partial class ChapterScrollView
{
    private Action<int>? _changed;

    /// <summary>Sets the callback for a change of the selection. It replaces the one before.</summary>
    public void OnSelectionChanged(Action<int> callback)
    {
        scroller.Selected -= _changed;
        scroller.Selected += _changed = callback;
    }

    /// <summary>Selects the extra chapter.</summary>
    public void SelectShuttleStage() => Select(4);
}
