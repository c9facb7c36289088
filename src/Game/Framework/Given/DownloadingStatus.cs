// These members work, but the game itself does not call them.

namespace Game.Framework;

public enum DownloadingStatus
{
    Waitting = 0,
    Success = 1,
    Fail = 2,
}
