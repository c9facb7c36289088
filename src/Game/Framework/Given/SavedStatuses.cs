// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public abstract partial class SavedStatuses
{
    internal void SetAll(int status) => StringPrefsData = StringPrefsData.WithStatusOfAll(status);
}
