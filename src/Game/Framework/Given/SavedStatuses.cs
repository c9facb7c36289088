// These members work, but the game itself does not call them.

namespace Game.Framework;

public abstract partial class SavedStatuses
{
    internal void SetAll(int status) => StringPrefsData = StringPrefsData.WithStatusOfAll(status);
}
