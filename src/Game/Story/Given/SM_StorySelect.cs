// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Story;

public sealed partial class SM_StorySelect
{
    public Node? returnMissionClear() => goMissionClear;
}
