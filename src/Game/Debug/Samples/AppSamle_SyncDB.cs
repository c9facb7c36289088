using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Debug;

/// <summary>Uploads values, progress and histories. Each operation is a routine that calls back with true if it has succeeded.</summary>
public sealed class AppSamle_SyncDB : ExtendedBehaviour<SM_AppSamle>
{
    private const double LimitSeconds = 30;

    private static AWS_APIManager Backend => AWS_APIManager.AWS_APIManagerInstance!;

    [FromContent]
    public void UpdateSingleKey() => Backend.UpdateUserKeyValueData(PPKey.string_AppTutorial_Complete, LogResult("UpdateUserKeyValueData _Result"));

    [FromContent]
    public void UpdateMultiple() => Backend.UpdateMultiple(LogResult("UpdateMultiple"), PPKey.float_Option_fBGM_Value, PPKey.int_Tutorial_StorySelect);

    /// <summary>Sends two requests in a row, the second only if the first has succeeded.</summary>
    [FromContent]
    public IEnumerator Sample_Chapter_Update()
    {
        bool? isSent = null;
        Run(Backend.SendChapterData(2, 1, success => isSent = success));
        yield return new _WaitUntil(() => isSent is not null, () => isSent = false, LimitSeconds);
        if (isSent == true)
            yield return Backend.SendChapterData(1, 5, LogResult("SendChapterData"));
    }

    [FromContent]
    public IEnumerator Sample_CreateArchiveHistory() => Backend.IEnumerator_CreateArchiveHistory(1, 1, LogResult("IEnumerator_CreateArchiveHistory"));

    [FromContent]
    public IEnumerator Sample_CreateCollectionHistory() => Backend.IEnumerator_CreateCollectionHistory(1, 1, LogResult("IEnumerator_CreateCollectionHistory"));

    [FromContent]
    public IEnumerator Sample_CoinUseHistory()
    {
        foreach (CoinUsage usage in (CoinUsage[])[CoinUsage.Gacha, CoinUsage.Exchange, CoinUsage.Minigame])
            yield return Backend.IEnumerator_CreateCoinUseHistory(300, usage, LogResult($"IEnumerator_CreateCoinUseHistory {usage}"));
    }

    private static Action<bool> LogResult(string what) => result => DebugEx.Log($"{what} :: {result}");
}
