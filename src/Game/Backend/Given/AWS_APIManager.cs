// These members work, but the game itself does not call them.

using System.Collections;
using System.Globalization;
using Game.Framework;
using Game.Title;

namespace Game.Backend;

public sealed partial class AWS_APIManager
{
    public void GetUserKeyValueData<T>(string key, T defaultValue, Action<bool, T?> result) where T : IParsable<T> =>
        Run(IEnumerator_GetUserKeyValueData(key, defaultValue, result));

    public IEnumerator HasUserKeyValueData(string key, Action<bool, bool> callback)
    {
        if (GetUserID() == "")
        {
            callback(true, false);
            yield break;
        }
        yield return PostToKeyValue("get-user-key-value-data", new UpdateUserData { attributeKey = key });
        callback(isSuccess, isSuccess && Row.First(BodyOf(jsonText)).Count > 0);
    }

    public void DeleteUserAllKeyValueData(Action<bool>? callback) => Run(IEnumerator_DeleteUserAllKeyValueData(callback));

    public IEnumerator IEnumerator_DeleteUserAllKeyValueData(Action<bool>? result, bool isWriteForce = false) =>
        Delete("delete-user-all-key-value-data", new UpdateUserData(), result, isWriteForce);

    public void DeleteMultiple(Action<bool>? callback, params string[] keys) => Run(IEnumerator_DeleteMultiple(callback, keys));

    /// <summary>The news. If they are not there yet, they are read within this frame. The next two methods do the same.</summary>
    public List<Row> GetNewsData()
    {
        Routine.RunToEnd(IEnumerator_GetNews());
        return dicNewsData;
    }

    public List<Row> GetNewsBanner()
    {
        Routine.RunToEnd(IEnumerator_GetNewsBanner());
        return dicNewsBanner;
    }

    public List<Row> GetNewsCaption(int newsId)
    {
        Routine.RunToEnd(IEnumerator_GetNewsCaption(newsId));
        return dicNewsCaption;
    }

    /// <summary>Clears the cache and reads the news again.</summary>
    public void ClearNewsCash()
    {
        (dicNewsData, dicNewsCaption, dicNewsBanner, NewsBannerCash) = ([], [], [], []);
        Run(IEnumerator_GetNews());
    }

    /// <summary>Reads the player's row. If the back end has no such player, <see cref="UserData.exists"/> is false.</summary>
    public IEnumerator GetUserAllData(Action<bool, UserData> result)
    {
        var player = new UserData();
        if (player.id == "")
        {
            result(true, player);
            yield break;
        }
        yield return PostToTables("get-user-data", player);
        Row row = isSuccess ? Row.First(jsonText) : [];
        result(isSuccess, new UserData
        {
            cloudSaveId = row.Text("cloud_save_id"),
            refreshToken = row.Text("refresh_token"),
            deletedAt = row.Text("deleted_at"),
            dataLinkageVer = row.Number("data_linkage_ver"),
            exists = row.Count > 0,
        });
    }

    /// <summary>Reads one column of the player's row within this frame. Returns 0 if there is no answer.</summary>
    public T? GetUserData<T>(string column) where T : IParsable<T>
    {
        Routine.RunToEnd(PostToTables("get-user-data", new UserData()));
        return T.TryParse(isSuccess ? Row.First(jsonText).Text(column) : "0", CultureInfo.InvariantCulture, out T? value) ? value : default;
    }

    public IEnumerator IEnumerator_GetUserDataByCloudSaveId(string cloudSaveId, Action<bool, UserData> result)
    {
        ServerAddresses servers = ServerAddresses.Current;
        yield return Post("get-user-data-by-cloudsaveid", JsonRecord.Write(new UserData { id = "", cloudSaveId = cloudSaveId }), servers.TableApi, servers.ApiKey,
            ProofOfAccount);
        result(isSuccess, new UserData { id = isSuccess ? Row.First(jsonText).Text("id") : "", cloudSaveId = cloudSaveId });
    }

    public IEnumerator _UpdateDataLinkageVer(Action<bool> result) =>
        Write("update-last-login", new UserData { dataLinkageVer = PPManager.GetInt(PPKey.int_DataLinkage_Ver) }, result, IfUnregistered.Skip);

    /// <summary>Writes the player's account with the game services, and the version of the save.</summary>
    public IEnumerator updateUserAllData(Action<bool>? result = null, string? cloudSaveId = null, string? userId = null) =>
        Write("update-user-all-data", new UserData
        {
            id = userId ?? GetUserID(),
            cloudSaveId = cloudSaveId ?? CloudSaveManager.PlayerId,
            dataLinkageVer = PPManager.GetInt(PPKey.int_DataLinkage_Ver),
        }, result, IfUnregistered.Skip);

    public IEnumerator IEnumerator_ConnectTest(Action<bool> result) => Write("connect-test", new UserData(), result);

    /// <summary>The presents that have not been received. If there is no list, it is read within this frame.</summary>
    public List<Row> GetPresentData()
    {
        if (!is_ready_present)
            Routine.RunToEnd(IEnumerator_GetPresentList(receiveFlg: false, "DESC", limit: 0));
        return dicGiftData;
    }

    /// <summary>Reads how many presents have been received. Does not call back if the request fails or the reply is empty.</summary>
    public IEnumerator IEnumerator_GetHistoryCnt(Action<int> result)
    {
        is_ready_present = false;
        yield return PostToTables("history-cnt", new ClassPresentBox { iReceiveFlg = 1 });
        if (!isSuccess || jsonText == "")
            yield break;
        is_ready_present = true;
        result(Row.First(jsonText).Number("cnt"));
    }

    /// <summary>Reads one present. Does not call back if it does not exist.</summary>
    public IEnumerator IEnumerator_GetPresentByID(int presentId, Action<ClassPresentBox> result)
    {
        yield return PostToTables("get-present-by-id", new ClassPresentBox { ID = presentId });
        if (isSuccess && Row.First(jsonText) is { Count: > 0 } row)
            result(new ClassPresentBox
            {
                ID = presentId,
                userId = GetUserID(),
                iPresentType = row.Number("present_type"),
                iPresentNum = row.Number("present_num"),
                iStoneNum = row.Number("stone_num"),
                iStoneNumFree = row.Number("stone_num_free"),
                iPresentReason = row.Number("present_reason"),
                iReceiveFlg = row.Number("receive_flg"),
                ItemID = row.Text("item_id"),
                iFromAdmin = row.Number("from_admin"),
            });
    }

    public IEnumerator IEnumerator_UpdatePresentRecieve(int presentBoxId, Action<bool> result) =>
        Mark("update-present-recieve", "id", $"{presentBoxId}", result);

    /// <summary>Stores a copy of a present among the player's attributes.</summary>
    public IEnumerator IEnumerator_createPresentboxData(ClassPresentBoxForKeyValueDB presentBox, Action<bool> result)
    {
        if (GetUserID() == "")
        {
            result(true);
            yield break;
        }
        presentBox.string_User_ID = GetUserID();
        yield return PostToKeyValue("create-presentbox", presentBox);
        result(isSuccess);
    }

    public IEnumerator IEnumerator_GetPresentListForKeyValueDB(bool isDeleted, Action<bool, List<Row>> result)
    {
        is_ready_present = false;
        yield return PostToKeyValue("get-presentbox-data", new ClassPresentBoxForKeyValueDB { string_User_ID = GetUserID(), iReceiveFlg = isDeleted ? 1 : 0 });
        if (!isSuccess || jsonText == "")
            yield break;
        is_ready_present = true;
        result(true, Row.All(BodyOf(jsonText)));
    }

    public IEnumerator _UpdateUserRefreshToken(Action<bool> result, string refreshToken) =>
        _UpdateUserData(result, ColumnChange.Set("refresh_token", refreshToken));

    public void UploadPrefsData(bool showLoading)
    {
        if (GetUserID() != "")
            Run(Steps());

        IEnumerator Steps()
        {
            using IDisposable? taps = showLoading ? Taps.Block() : null;
            yield return IEnumerator_UploadPrefsData(null);
        }
    }

    /// <summary>Sends a request to the tables of the test environment.</summary>
    public IEnumerator SendPostRequestForDevelop(string endpoint, string body) =>
        Post(endpoint, body, ServerAddresses.Current.TestApi, ServerAddresses.Current.TestApiKey);

    /// <summary>Starts, commits or rolls back a transaction in the tables.</summary>
    public IEnumerator ControlTransaction(enumTransaction transactionType) => PostToTables(transactionType switch
    {
        enumTransaction.StartTransaction => "start-transaction",
        enumTransaction.Commit => "commit",
        _ => "rollback",
    }, new UserData { id = "" });
}

public enum enumTransaction
{
    StartTransaction = 0,
    Commit = 1,
    RollBack = 2,
}
