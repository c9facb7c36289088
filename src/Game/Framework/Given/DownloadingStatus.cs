// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public enum DownloadingStatus
{
    Waitting = 0,
    Success = 1,
    Fail = 2,
}
