using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>The two lists of the box: presents to take, and the history.</summary>
public enum EnumListType
{
    PresentList = 0,
    HistoryList = 1,
}

/// <summary>
/// The box in which presents wait until the player takes them. It is stored on the back end. A present is given once the back end has marked it as taken, under
/// an id that is saved before the request; so neither a lost answer nor a crash can duplicate or lose it.
/// </summary>
public sealed partial class PresentBoxManager : ExtendedBehaviour<SceneBaseManager>
{
    public const int Most = 500;

    private const string Bundle = "presentbox";
    private const double LongestWaitSeconds = 30;

    private Dictionary<string, string>? _texts;

    /// <summary>The list that is shown.</summary>
    public EnumListType ListType { get; set; }

    /// <summary>The number of presents, as last received.</summary>
    public int iPresentCnt { get; private set; }

    public static int GetPresentBoxMax => Most;

    public static int GetPresentBoxBulk => Most;

    public static int GetHistoryMax => Most;

    private static AWS_APIManager? Backend => AWS_APIManager.AWS_APIManagerInstance;

    public void CreatePresentRecord(enumPresentType type, string itemId, int count, enumPresentReason reason, Action<bool>? result = null) =>
        Run(Sc_CreatePresent(type, itemId, count, reason, result));

    /// <summary>Puts a present into the box.</summary>
    /// <param name="once">An id: requests with the same one create only one present.</param>
    public static IEnumerator Sc_CreatePresent(enumPresentType type, string itemId, int count, enumPresentReason reason, Action<bool>? result = null,
        string once = "")
    {
        if (Backend is not { } backend)
        {
            result?.Invoke(false);
            yield break;
        }
        var present = new ClassPresentBox { iPresentType = (int)type, ItemID = itemId, iPresentNum = count, iPresentReason = (int)reason };
        yield return backend.IEnumerator_CreatePresent(present, isCreated => result?.Invoke(isCreated), once);
    }

    /// <summary>Puts a reward into the box. If that fails, the caller is told soon, and can repeat the request with the same id.</summary>
    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    public static IEnumerator Sc_CreatePresent(string reward, enumPresentReason reason, string once, Action<bool> result)
    {
        Present gift = Present.Of(reward);
        bool? isThere = null;
        Background.Run(Sc_CreatePresent(gift.Type, gift.ItemID, gift.Count, reason, isCreated => isThere ??= isCreated, once));
        yield return new _WaitUntil(() => isThere is not null, () => isThere = false, LongestWaitSeconds);
        result(isThere == true);
    }

    /// <summary>Loads the number of presents. Failures are ignored.</summary>
    public IEnumerator GetPresentNum()
    {
        if (Backend is { } backend)
            yield return backend.IEnumerator_GetPresentCnt((isKnown, count) => iPresentCnt = isKnown ? count : iPresentCnt, receiveFlg: false);
    }

    /// <summary>Loads the list that is shown; null if that fails. If there are too many presents, the oldest are dropped first.</summary>
    public IEnumerator IEnumerator_GetPresentList(Action<List<Present>?> result)
    {
        bool isHistory = ListType == EnumListType.HistoryList;
        if (!isHistory)
            yield return GetPresentNum();
        if (!isHistory && iPresentCnt > Most && Backend is { } backend)
        {
            yield return backend.IEnumerator_GetPresentList(receiveFlg: false, "ASC", iPresentCnt - Most);
            yield return backend.IEnumerator_UpdatePresentDeletedAt(string.Join(',', backend.dicGiftData.Select(row => row.Text("id"))), _ => { });
        }
        yield return Read(isHistory, ids: null, result);
    }

    public string GetUIText(string key)
    {
        _texts ??= TextLoader.LoadToDictionary("home", "Zuv_Home_Presentbox");
        return _texts.GetValueOrDefault(key, "").BreakLineReplacement();
    }

    internal static Template TemplateOf(string name) => AssetBundleLoader.Load<Template>(Bundle, $"{Bundle}/{name}")!;

    protected override void OnStart() => Background.Run(FinishReceiving());

    /// <summary>Newest first; null if the request fails.</summary>
    private static IEnumerator Read(bool areReceived, string? ids, Action<List<Present>?> result)
    {
        AWS_APIManager backend = Backend!;
        yield return backend.IEnumerator_GetPresentList(areReceived, "DESC", Most, ids);
        result(backend.is_ready_present
            ? [.. (ids is not null ? backend.dicGetGiftData : areReceived ? backend.dicHistoryData : backend.dicGiftData).Select(Present.Of)]
            : null);
    }
}
