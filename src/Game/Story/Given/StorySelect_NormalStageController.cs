// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

using Game.Framework.Util;

namespace Game.Story;

public sealed partial class StorySelect_NormalStageController
{
    public void DestroyCell() => SM_StorySelect.goParentCellList.DestroyChildren();
}
