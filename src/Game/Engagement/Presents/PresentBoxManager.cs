using System.Collections;
using Game.App;
using Game.Backend;
using Game.Framework;

namespace Game.Engagement;

/// <summary>Which presents the box shows: those that wait, or those that were taken.</summary>
public enum EnumListType
{
    PresentList = 0,
    HistoryList = 1,
}

/// <summary>
/// The box in which presents wait until the player takes them. It lies on the back end, and a present is handed over once the back end has marked it: under
/// a name that is saved before, so that neither a lost answer nor the end of the game gives it twice or never.
/// </summary>
public sealed partial class PresentBoxManager : ExtendedBehaviour<SceneBaseManager>
{
    public const int Most = 500;

    private const string Bundle = "presentbox";
    private const double LongestWaitSeconds = 30;

    private Dictionary<string, string>? _texts;

    /// <summary>The side of the box that is up.</summary>
    public EnumListType ListType { get; set; }

    /// <summary>How many wait, as last heard.</summary>
    public int iPresentCnt { get; private set; }

    public static int GetPresentBoxMax => Most;

    public static int GetPresentBoxBulk => Most;

    public static int GetHistoryMax => Most;

    private static AWS_APIManager? Backend => AWS_APIManager.AWS_APIManagerInstance;

    public void CreatePresentRecord(enumPresentType type, string itemId, int count, enumPresentReason reason, Action<bool>? result = null) =>
        Run(Sc_CreatePresent(type, itemId, count, reason, result));

    /// <summary>Lays a present into the box.</summary>
    /// <param name="once">Under one name there is only one present, however often it is asked for.</param>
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

    /// <summary>Puts a reward into the box. If that fails the caller soon learns it, and can repeat the request under the same name.</summary>
    /// <param name="reward">An item and a count: "appitem_coin=300".</param>
    public static IEnumerator Sc_CreatePresent(string reward, enumPresentReason reason, string once, Action<bool> result)
    {
        Present gift = Present.Of(reward);
        bool? isThere = null;
        Background.Run(Sc_CreatePresent(gift.Type, gift.ItemID, gift.Count, reason, isCreated => isThere ??= isCreated, once));
        yield return new _WaitUntil(() => isThere is not null, () => isThere = false, LongestWaitSeconds);
        result(isThere == true);
    }

    /// <summary>Counts the presents in the box. A failure is silent.</summary>
    public IEnumerator GetPresentNum()
    {
        if (Backend is { } backend)
            yield return backend.IEnumerator_GetPresentCnt((isKnown, count) => iPresentCnt = isKnown ? count : iPresentCnt, receiveFlg: false);
    }

    /// <summary>Reads what lies on this side of the box; null when that fails. The oldest of too many presents leave it before.</summary>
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

    /// <summary>Newest first; null when that fails.</summary>
    private static IEnumerator Read(bool areReceived, string? ids, Action<List<Present>?> result)
    {
        AWS_APIManager backend = Backend!;
        yield return backend.IEnumerator_GetPresentList(areReceived, "DESC", Most, ids);
        result(backend.is_ready_present
            ? [.. (ids is not null ? backend.dicGetGiftData : areReceived ? backend.dicHistoryData : backend.dicGiftData).Select(Present.Of)]
            : null);
    }
}
