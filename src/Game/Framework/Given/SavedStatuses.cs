// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public abstract partial class SavedStatuses
{
    internal void SetAll(int status) => StringPrefsData = StringPrefsData.WithStatusOfAll(status);
}
