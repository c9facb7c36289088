// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Story;

public sealed partial class ChapterScrollView
{
    private Action<int>? _changed;

    /// <summary>Only the last one is told.</summary>
    public void OnSelectionChanged(Action<int> callback)
    {
        scroller.Selected -= _changed;
        scroller.Selected += _changed = callback;
    }

    /// <summary>The extra chapter.</summary>
    public void SelectShuttleStage() => Select(4);
}
