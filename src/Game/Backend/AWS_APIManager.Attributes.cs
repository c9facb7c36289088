using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Game.Framework;
using Game.Title;

namespace Game.Backend;

/// <summary>The back end's copy of the saved values. Each player has one attribute for each key, with the same name.</summary>
public sealed partial class AWS_APIManager
{
    private Row _attributes = [];
    private string _attributesOf = "";

    /// <summary>If false, attributes are neither written nor deleted, but that counts as a success: the next full upload sends the differences.</summary>
    public bool isWriteKeyValue { get; set; } = true;

    /// <summary>The player's attributes as this client last read or wrote them. Empty after a change of player.</summary>
    public Row AllUserData
    {
        get
        {
            if (_attributesOf != GetUserID())
                AllUserData = [];
            return _attributes;
        }

        private set
        {
            _attributes = value;
            _attributesOf = GetUserID();
        }
    }

    public void UpdateUserKeyValueData(string key, Action<bool>? callback) => Run(IEnumerator_UpdateUserKeyValueData(key, callback));

    void IKeyValueSync.UpdateUserKeyValueData(string key, Action<bool> callback) => UpdateUserKeyValueData(key, UnlessRefused(callback));

    /// <summary>Sends the current value of a key. If that fails, it is tried a second time.</summary>
    /// <param name="key">The name of the saved value, and of the attribute.</param>
    /// <param name="callback">Called with whether it was sent.</param>
    /// <param name="isWriteForce">If true, it is sent even while writing is switched off.</param>
    public IEnumerator IEnumerator_UpdateUserKeyValueData(string key, Action<bool>? callback, bool isWriteForce = false)
    {
        if (!MayWriteAttributes(isWriteForce))
        {
            callback?.Invoke(true);
            yield break;
        }
        SaveValue? value = ValueOf(key);
        SaveValue sent = value ?? SaveValue.Of("");
        var record = new UpdateUserData
        {
            attributeKey = key,
            intAttributeValue = sent.Int,
            floatAttributeValue = sent.Float,
            stringAttributeValue = sent.Text,
        };
        yield return PostToKeyValue("update-user-key-value-data", record);
        if (!isSuccess)
            yield return PostToKeyValue("update-user-key-value-data", record);
        if (isSuccess && value is not null)
            AllUserData[key] = sent.ToString();
        callback?.Invoke(isSuccess);
    }

    public void UpdateMultiple(Action<bool>? callback, params string[] keys) => Run(IEnumerator_UpdateMultiple(callback, keys));

    void IKeyValueSync.UpdateMultiple(Action<bool>? callback, params string[] keys) => UpdateMultiple(UnlessRefused(callback), keys);

    /// <summary>
    /// Sends the current values of several keys at once. If that fails, it is tried a second time. Keys that do not exist here are deleted there.
    /// </summary>
    public IEnumerator IEnumerator_UpdateMultiple(Action<bool>? callback, params string[] keys) =>
        MayWriteAttributes() ? SendMultiple(callback, keys) : NothingToSend(callback);

    /// <summary>The same, even while writing is switched off.</summary>
    public IEnumerator SendMultiple(Action<bool>? callback, params string[] keys)
    {
        keys = Array.FindAll(keys, key => KindOf(key) is not null);
        if (GetUserID() == "" || keys.Length == 0)
        {
            callback?.Invoke(true);
            yield break;
        }
        string?[] values = [.. keys.Select(key => PPManager.HasKey(key) ? $"{ValueOf(key)}" : null)];
        var record = new UpdateUserData { attributeKeyArray = keys, attributeValueArray = values };
        yield return PostToKeyValue("update-multiple", record);
        if (!isSuccess)
            yield return PostToKeyValue("update-multiple", record);
        for (int i = 0; isSuccess && i < keys.Length; i++)
        {
            if (values[i] is { } value)
                AllUserData[keys[i]] = value;
            else
                AllUserData.Remove(keys[i]);
        }
        callback?.Invoke(isSuccess);
    }

    /// <summary>Reads all attributes. If that fails, the callback gets those of the last read.</summary>
    public IEnumerator GetUserAllKeyValueData(Action<bool, Row> result)
    {
        if (GetUserID() == "")
        {
            result(true, AllUserData);
            yield break;
        }
        yield return PostToKeyValue("get-user-all-key-value-data", new UpdateUserData());
        bool isRead = isSuccess;
        if (isRead)
        {
            string reply = jsonText;
            Task<Row?> reading = Work.Run(() => BodyOf(reply) is var body and not "" ? Row.First(body) : null);     // slow for a whole save
            yield return reading;
            AllUserData = reading.Result ?? AllUserData;
        }
        result(isRead, AllUserData);
    }

    /// <summary>Finds the player who is linked to an account with the game services. The row is empty if there is none.</summary>
    public IEnumerator GetUserAllDataByCloudSaveID(string cloudSaveId, Action<bool, Row> result)
    {
        yield return PostAsOwner("get-user-data-by-cloud-save-id", new UpdateUserData { string_User_ID = "", string_CloudSaveId = cloudSaveId });
        result(isSuccess, isSuccess ? Row.First(BodyOf(jsonText)) : []);
    }

    /// <summary>Reads one attribute. If the player does not have it, the callback gets the default.</summary>
    public IEnumerator IEnumerator_GetUserKeyValueData<T>(string key, T defaultValue, Action<bool, T?> result) where T : IParsable<T>
    {
        if (GetUserID() == "")
        {
            result(true, default);
            yield break;
        }
        yield return PostToKeyValue("get-user-key-value-data", new UpdateUserData { attributeKey = key });
        if (!isSuccess)
        {
            result(false, default);
            yield break;
        }
        result(true, Row.First(BodyOf(jsonText)).TryGetValue(key, out string? text) &&
            T.TryParse(text, CultureInfo.InvariantCulture, out T? value) ? value : defaultValue);
    }

    public void DeleteUserKeyValueData(string key, Action<bool>? callback) => Run(IEnumerator_DeleteUserKeyValueData(key, callback));

    public IEnumerator IEnumerator_DeleteUserKeyValueData(string key, Action<bool>? callback, bool isWriteForce = false) =>
        Delete("delete-user-key-value-data", new UpdateUserData { attributeKey = key }, callback, isWriteForce);

    /// <summary>Deletes an attribute of another player to whom this device was linked.</summary>
    public IEnumerator IEnumerator_DeleteUserKeyValueDataByUserID(string userId, string key, Action<bool>? callback)
    {
        if (GetUserID() == "")
        {
            callback?.Invoke(true);
            yield break;
        }
        yield return PostAsOwner("delete-user-key-value-data", new UpdateUserData { string_User_ID = userId, attributeKey = key });
        callback?.Invoke(isSuccess);
    }

    public IEnumerator IEnumerator_DeleteMultiple(Action<bool>? callback, params string[] keys) =>
        Delete("delete-multiple", new UpdateUserData { attributeKeyArray = keys }, callback);

    /// <summary>The content of a reply, which is itself JSON.</summary>
    private static string BodyOf(string reply) => Row.First(reply).Text("body");

    /// <summary>The type of a key's value on the back end, by the start of its name; null if the key is not stored there.</summary>
    private static SaveKind? KindOf(string key) =>
        key.StartsWith("GachaGroup", StringComparison.Ordinal) ? SaveKind.Int :        // the open card box, and the number of boxes at that time
        key.StartsWith("GachaGaugeRate", StringComparison.Ordinal) ? SaveKind.Text : PPManager.KindOf(key);

    private static SaveValue? ValueOf(string key) => KindOf(key) is { } kind ? PPManager.Get(key, kind) : null;

    /// <summary>Reports a failure only if the back end has refused the request: if there was no answer, the value may have arrived.</summary>
    [return: NotNullIfNotNull(nameof(callback))]
    private Action<bool>? UnlessRefused(Action<bool>? callback) => callback is null ? null : isSent => callback(isSent || _status == 0);

    private bool MayWriteAttributes(bool isForced = false) => (isWriteKeyValue || isForced) && GetUserID() != "";

    private IEnumerator Delete(string endpoint, UpdateUserData record, Action<bool>? callback, bool isWriteForce = false)
    {
        bool isSent = MayWriteAttributes(isWriteForce);
        if (isSent)
            yield return PostToKeyValue(endpoint, record);
        callback?.Invoke(!isSent || isSuccess);
    }

    /// <summary>Proves that the player owns the external account whose save is requested.</summary>
    private static (string, string) ProofOfAccount => ("Authorization", $"Bearer {CloudSaveManager.IdentityToken}");

    private IEnumerator PostAsOwner(string endpoint, UpdateUserData record)
    {
        ServerAddresses servers = ServerAddresses.Current;
        return Post(endpoint, JsonRecord.Write(record), servers.KeyValueApi, servers.KeyValueApiKey, ProofOfAccount);
    }

    private IEnumerator PostToKeyValue(string endpoint, object record) =>
        SendPostRequest(endpoint, JsonRecord.Write(record), ServerAddresses.Current.KeyValueApi);
}
