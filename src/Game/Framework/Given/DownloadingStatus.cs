// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public enum DownloadingStatus
{
    Waitting = 0,
    Success = 1,
    Fail = 2,
}
