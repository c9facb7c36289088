// These members work, but the game itself does not call them.

using Game.Framework.Util;

namespace Game.Story;

public sealed partial class StorySelect_NormalStageController
{
    public void DestroyCell() => SM_StorySelect.goParentCellList.DestroyChildren();

    public void Reset_HorizontalNormalizedPos()
    {
        scrollRect.Stop();
        Scrolled = 0f;
    }
}
