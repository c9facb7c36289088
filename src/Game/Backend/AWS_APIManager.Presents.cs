using System.Collections;
using Game.Framework;

namespace Game.Backend;

/// <summary>The present box. It is stored on the back end; the last lists are cached here.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>Presents that have not been received yet.</summary>
    public List<Row> dicGiftData { get; private set; } = [];

    /// <summary>Presents that have been received.</summary>
    public List<Row> dicHistoryData { get; private set; } = [];

    /// <summary>Presents that were requested by their ids.</summary>
    public List<Row> dicGetGiftData { get; private set; } = [];

    /// <summary>False while a list is being read. Code that needs a new list sets it to false, too.</summary>
    public bool is_ready_present { get; set; }

    public IEnumerator IEnumerator_GetPresentCnt(Action<bool, int> result, bool receiveFlg)
    {
        yield return PostToTables("present-cnt", new ClassPresentBox { iReceiveFlg = receiveFlg ? 1 : 0 });
        if (isSuccess)
        {
            if (jsonText != "")
                result(true, Row.First(jsonText).Number("cnt"));
            yield break;
        }
        result(false, 0);
    }

    /// <summary>Reads the presents that have not been received, or those that have, into the lists above.</summary>
    /// <param name="orderBy">"DESC" for the newest first, "ASC" for the oldest.</param>
    /// <param name="limit">The maximum number; 0 for all.</param>
    /// <param name="ids">If set, only these are read; separated by commas.</param>
    public IEnumerator IEnumerator_GetPresentList(bool receiveFlg, string orderBy, int limit, string? ids = null)
    {
        is_ready_present = false;
        var record = new ClassPresentBox { userId = GetUserID(), iReceiveFlg = receiveFlg ? 1 : 0, ID_String = ids ?? "" };
        string body = $"{JsonRecord.Write(record)[..^1]},{Members(("order_by", orderBy), ("limit", $"{limit}"))}}}";
        yield return SendPostRequest(receiveFlg ? "present-history" : "get-present", body, ServerAddresses.Current.TableApi);
        if (!isSuccess || jsonText == "")
            yield break;
        is_ready_present = true;
        List<Row> presents = Row.All(jsonText);
        if (ids is not null)
            dicGetGiftData = presents;
        else if (receiveFlg)
            dicHistoryData = presents;
        else
            dicGiftData = presents;
    }

    /// <param name="nameOfRequest">Makes the request idempotent: a retry under the same name creates no second present.</param>
    public IEnumerator IEnumerator_CreatePresent(ClassPresentBox presentBox, Action<bool> result, string nameOfRequest = "") =>
        Write("create-present", presentBox, result, nameOfRequest: nameOfRequest);

    /// <param name="presentBoxIds">Separated by commas.</param>
    /// <param name="nameOfRequest">Makes the request idempotent: a retry under the same name is not refused because the presents were received already.</param>
    public IEnumerator IEnumerator_UpdatePresentRecieveMulti(string presentBoxIds, Action<bool> result, string nameOfRequest = "") =>
        Mark("update-present-recievemulti", "ids", presentBoxIds, result, nameOfRequest);

    /// <summary>Removes presents from the box that have not been received.</summary>
    public IEnumerator IEnumerator_UpdatePresentDeletedAt(string presentBoxIds, Action<bool> result) =>
        Mark("update-presentbox-deletedat", "ids", presentBoxIds, result);

    /// <summary>These three endpoints and the list need their values as quoted texts, with a space on either side of the colon.</summary>
    private static string Members(params IEnumerable<(string Name, string Value)> members) =>
        string.Join(',', members.Select(member => $"\"{member.Name}\" : {JsonRecord.Write(member.Value)}"));

    private IEnumerator Mark(string endpoint, string name, string ids, Action<bool> result, string nameOfRequest = "")
    {
        if (!bWriteFlg)
        {
            result(true);
            yield break;
        }
        if (GetUserID() == "")
            yield return IEnumerator_CreateUserDataRecord(_ => { });
        ServerAddresses servers = ServerAddresses.Current;
        yield return Post(endpoint, $"{{{Members((name, ids), ("userId", GetUserID()), ("dev", "0"))}}}", servers.TableApi, servers.ApiKey, Named(nameOfRequest));
        result(isSuccess);
    }
}
