namespace Game.Backend;

/// <summary>What coins are spent on.</summary>
public enum CoinUsage
{
    Exchange = 1,
    Gacha = 2,
    Minigame = 3,
}

public sealed record TicketUseHistory(int iUseNum, TicketKind iTicketKind) : PlayerRecord;

public sealed record TicketGetHistory(int iGetNum, TicketKind iTicketKind) : PlayerRecord;

public sealed record CoinUseHistory(int useNum, CoinUsage useKind) : PlayerRecord;

public sealed record ExchangeHistory(string storeID) : PlayerRecord;

public sealed record ArchiveHistory(int spotNo, int archiveNo) : PlayerRecord;

public sealed record CollectionHistory(int spotNo, int collectionNo) : PlayerRecord;

public sealed record RankHistory(int rank) : PlayerRecord;

public sealed record MissionRewardHistory(int missionType, int missionKey) : PlayerRecord;

public sealed record MissionBulkRewardHistory(string missionData) : PlayerRecord;

public sealed record GachaHistory(int cardId, int pieceNo, string gachaGetData) : PlayerRecord;
