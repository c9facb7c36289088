// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

using Game.Framework.Util;

namespace Game.Story;

public sealed partial class StorySelect_NormalStageController
{
    public void DestroyCell() => SM_StorySelect.goParentCellList.DestroyChildren();
}
