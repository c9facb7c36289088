using System.Collections;
using System.Globalization;

namespace Game.Backend;

/// <summary>
/// Statistics of what the player spends and gains, as single entries. The game never reads them, and does not repeat lost ones. Only a few are sent at the same
/// time, apart from the rewards of missions, for which the player waits.
/// </summary>
public sealed partial class AWS_APIManager
{
    private const int MostNotes = 4;

    private int _notes;

    public IEnumerator CreateTicketUseHistory(int useNum, TicketKind ticketKind, Action<bool>? result) =>
        Note("create-ticket-use-history", new TicketUseHistory(useNum, ticketKind), result, IfUnregistered.RegisterFirst);

    public void CreateTicketGetHistory(int getNum, TicketKind ticketKind, Action<bool>? result) =>
        Run(IEnumerator_CreateTicketGetHistory(getNum, ticketKind, result));

    public IEnumerator IEnumerator_CreateTicketGetHistory(int getNum, TicketKind ticketKind, Action<bool>? result) =>
        Note("create-ticket-get-history", new TicketGetHistory(getNum, ticketKind), result, IfUnregistered.Skip);

    public IEnumerator IEnumerator_CreateCoinUseHistory(int useNum, CoinUsage coinUsage, Action<bool>? result) =>
        Note("create-coin-use-history", new CoinUseHistory(useNum, coinUsage), result, IfUnregistered.RegisterFirst);

    public IEnumerator IEnumerator_CreateExchangeHistory(string storeId, Action<bool>? result) =>
        Note("create-exchange-history", new ExchangeHistory(storeId), result, IfUnregistered.RegisterFirst);

    /// <param name="archiveNo">Counts from 1.</param>
    public IEnumerator IEnumerator_CreateArchiveHistory(int spotNo, int archiveNo, Action<bool>? result) =>
        Note("create-archive-history", new ArchiveHistory(spotNo, archiveNo), result);

    /// <param name="collectionNo">Counts from 1.</param>
    public IEnumerator IEnumerator_CreateCollectionHistory(int spotNo, int collectionNo, Action<bool>? result) =>
        Note("create-collection-history", new CollectionHistory(spotNo, collectionNo), result);

    public IEnumerator IEnumerator_CreateRankHistory(int rank, Action<bool>? result) => Note("create-rank-history", new RankHistory(rank), result);

    /// <summary>Records a reward before the player receives it.</summary>
    public IEnumerator IEnumerator_CreateMissionRewardHistory(int missionType, int missionKey, Action<bool>? result) =>
        Write("create-mission-reward-history", new MissionRewardHistory(missionType, missionKey), result);

    /// <param name="missionData">The type and key of each mission, as in "1-3".</param>
    public IEnumerator IEnumerator_CreateBulkMissionRewardHistory(IEnumerable<string> missionData, Action<bool>? result) =>
        Write("create-bulk-mission-reward-history", new MissionBulkRewardHistory(string.Join(',', missionData)), result);

    /// <summary>Records the pieces of one draw. The draw does not depend on whether that succeeds.</summary>
    /// <param name="pieceIds">As in "card_07_30".</param>
    public IEnumerator IEnumerator_UpdataGachaData(IReadOnlyList<string> pieceIds, Action<bool>? result)
    {
        yield return IEnumerator_CreateGachaHistory(pieceIds, null);
        result?.Invoke(true);
    }

    /// <summary>Several pieces are recorded together, and no caller waits for that.</summary>
    public IEnumerator IEnumerator_CreateGachaHistory(IReadOnlyList<string> pieceIds, Action<bool>? result)
    {
        if (pieceIds.Count > 1)
        {
            Run(IEnumerator_CreateBulkGachaHistory(pieceIds, result));
            yield break;
        }
        string[] parts = pieceIds[0].Split('_');
        int card = int.Parse(parts[1], CultureInfo.InvariantCulture);
        int piece = int.Parse(parts[2], CultureInfo.InvariantCulture) - 1;
        yield return Note("create-gacha-history", new GachaHistory(card, piece, ""), result, IfUnregistered.RegisterFirst);
    }

    public IEnumerator IEnumerator_CreateBulkGachaHistory(IEnumerable<string> pieceIds, Action<bool>? result) =>
        Note("create-bulk-gacha-history", new GachaHistory(0, 0, string.Join(',', pieceIds)), result, IfUnregistered.RegisterFirst);

    private IEnumerator Note(string endpoint, object record, Action<bool>? result, IfUnregistered ifUnregistered = IfUnregistered.Send)
    {
        yield return Waits.While(() => _notes >= MostNotes);
        _notes++;
        try
        {
            yield return Write(endpoint, record, result, ifUnregistered);
        }
        finally
        {
            _notes--;
        }
    }
}
