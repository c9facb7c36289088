// These members work, but the game itself does not call them.

namespace Game.Backend;

/// <summary>The currency of the sample scene. Each call blocks the frame until there is an answer, and returns whether the game can continue.</summary>
public sealed partial class AWS_APIManager
{
    public bool UpdateUserDataStoneDesignation(int purchaseStone, int freeStone) =>
        WriteNow("update-user-stone", new UserDataStone(GetUserID(), purchaseStone, freeStone), IfUnregistered.Send);

    public bool CreateUseHistory(int useNum, int useReason, string country) => WriteNow("use-history", new UseHistory(useNum, useReason, country));

    public bool CreateFreeStoneHistory(int itemNum, int platform, int giveReason) =>
        WriteNow("free-stone-history", new FreeStoneHistory(itemNum, platform, giveReason));

    /// <summary>Returns true even after a failure.</summary>
    public bool CreateFreeStoneHistoryBulk(IEnumerable<int> itemNum, int platform, IEnumerable<int> giveReason)
    {
        Routine.RunToEnd(Write("free-stone-history-bulk", new FreeStoneHistoryBulk(string.Join(',', itemNum), platform, string.Join(',', giveReason)), null,
            IfUnregistered.RegisterFirst));
        return true;
    }

    public bool CreateFreeUseHistory(int useNum, int useReason) => WriteNow("free-use-history", new FreeUseHistory(useNum, useReason));

    private bool WriteNow(string endpoint, object record, IfUnregistered ifUnregistered = IfUnregistered.RegisterFirst)
    {
        bool isWritten = false;
        Routine.RunToEnd(Write(endpoint, record, success => isWritten = success, ifUnregistered));
        return isWritten;
    }
}

public sealed record UserDataStone(string id, int iPurchaseStone, int iFreeStone)
{
    public int dev;
}

public sealed record UseHistory(int iUseNum, int iUseReason, string country) : PlayerRecord;

public sealed record FreeStoneHistory(int iItemNum, int iPlatform, int iGiveReason) : PlayerRecord;

public sealed record FreeStoneHistoryBulk(string ItemNum, int iPlatform, string GiveReason) : PlayerRecord;

public sealed record FreeUseHistory(int iUseNum, int iUseReason) : PlayerRecord;
