using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Game.Framework;
using Game.Title;

namespace Game.Backend;

/// <summary>The back end's copy of the saved values: each player has one attribute a key, named like it.</summary>
public sealed partial class AWS_APIManager
{
    private Row _attributes = [];
    private string _attributesOf = "";

    /// <summary>While off, attributes are neither written nor deleted, and that is a success: the next full upload sends what differs.</summary>
    public bool isWriteKeyValue { get; set; } = true;

    /// <summary>The player's attributes as this client last read or wrote them. Another player begins with none.</summary>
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

    /// <summary>Sends the key's present value, and a second time when that fails.</summary>
    /// <param name="key">The attribute has the same name.</param>
    /// <param name="callback">Called with whether it was sent.</param>
    /// <param name="isWriteForce">Also while writing is switched off.</param>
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
        yield return AskKeyValue("update-user-key-value-data", record);
        if (!isSuccess)
            yield return AskKeyValue("update-user-key-value-data", record);
        if (isSuccess && value is not null)
            AllUserData[key] = sent.ToString();
        callback?.Invoke(isSuccess);
    }

    public void UpdateMultiple(Action<bool>? callback, params string[] keys) => Run(IEnumerator_UpdateMultiple(callback, keys));

    void IKeyValueSync.UpdateMultiple(Action<bool>? callback, params string[] keys) => UpdateMultiple(UnlessRefused(callback), keys);

    /// <summary>Sends the present values of several keys at once, and a second time when that fails; what is gone here is deleted there.</summary>
    public IEnumerator IEnumerator_UpdateMultiple(Action<bool>? callback, params string[] keys) =>
        MayWriteAttributes() ? SendMultiple(callback, keys) : NothingToSend(callback);

    /// <summary>The same also while writing is switched off.</summary>
    public IEnumerator SendMultiple(Action<bool>? callback, params string[] keys)
    {
        if (GetUserID() == "")
        {
            callback?.Invoke(true);
            yield break;
        }
        keys = Array.FindAll(keys, key => KindOf(key) is not null);
        string?[] values = [.. keys.Select(key => PPManager.HasKey(key) ? $"{ValueOf(key)}" : null)];
        var record = new UpdateUserData { attributeKeyArray = keys, attributeValueArray = values };
        yield return AskKeyValue("update-multiple", record);
        if (!isSuccess)
            yield return AskKeyValue("update-multiple", record);
        for (int i = 0; isSuccess && i < keys.Length; i++)
        {
            if (values[i] is { } value)
                AllUserData[keys[i]] = value;
            else
                AllUserData.Remove(keys[i]);
        }
        callback?.Invoke(isSuccess);
    }

    /// <summary>After a failure the attributes are those of the last read.</summary>
    public IEnumerator GetUserAllKeyValueData(Action<bool, Row> result)
    {
        if (GetUserID() == "")
        {
            result(true, AllUserData);
            yield break;
        }
        yield return AskKeyValue("get-user-all-key-value-data", new UpdateUserData());
        bool isRead = isSuccess;
        if (isRead)
        {
            string reply = jsonText;
            Task<Row?> reading = Work.Run(() => BodyOf(reply) is var body and not "" ? Row.First(body) : null);     // a whole save takes longer than a frame
            yield return reading;
            AllUserData = reading.Result ?? AllUserData;
        }
        result(isRead, AllUserData);
    }

    /// <summary>Finds the player to whom an account with the game services is tied; no attributes when there is none.</summary>
    public IEnumerator GetUserAllDataByCloudSaveID(string cloudSaveId, Action<bool, Row> result)
    {
        yield return AskAsOwner("get-user-data-by-cloud-save-id", new UpdateUserData { string_User_ID = "", string_CloudSaveId = cloudSaveId });
        result(isSuccess, isSuccess ? Row.First(BodyOf(jsonText)) : []);
    }

    /// <summary>One attribute, or the default for a player who has none of this name.</summary>
    public IEnumerator IEnumerator_GetUserKeyValueData<T>(string key, T defaultValue, Action<bool, T?> result) where T : IParsable<T>
    {
        if (GetUserID() == "")
        {
            result(true, default);
            yield break;
        }
        yield return AskKeyValue("get-user-key-value-data", new UpdateUserData { attributeKey = key });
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

    /// <summary>Deletes an attribute of another player, to whom this device was tied.</summary>
    public IEnumerator IEnumerator_DeleteUserKeyValueDataByUserID(string userId, string key, Action<bool>? callback)
    {
        if (GetUserID() == "")
        {
            callback?.Invoke(true);
            yield break;
        }
        yield return AskAsOwner("delete-user-key-value-data", new UpdateUserData { string_User_ID = userId, attributeKey = key });
        callback?.Invoke(isSuccess);
    }

    public IEnumerator IEnumerator_DeleteMultiple(Action<bool>? callback, params string[] keys) =>
        Delete("delete-multiple", new UpdateUserData { attributeKeyArray = keys }, callback);

    /// <summary>What a reply holds, still as JSON.</summary>
    private static string BodyOf(string reply) => Row.First(reply).Text("body");

    /// <summary>The kind of value that a key has on the back end, by the beginning of its name; others are not kept there.</summary>
    private static SaveKind? KindOf(string key) =>
        key.StartsWith(PPKey.GachaGroupIndex, StringComparison.Ordinal) ? SaveKind.Int :
        key.StartsWith("GachaGaugeRate", StringComparison.Ordinal) ? SaveKind.Text : PPManager.KindOf(key);

    private static SaveValue? ValueOf(string key) => KindOf(key) is { } kind ? PPManager.Get(key, kind) : null;

    /// <summary>The back end may even have taken what it has not answered.</summary>
    [return: NotNullIfNotNull(nameof(callback))]
    private Action<bool>? UnlessRefused(Action<bool>? callback) => callback is null ? null : isSent => callback(isSent || _status == 0);

    private bool MayWriteAttributes(bool isForced = false) => (isWriteKeyValue || isForced) && GetUserID() != "";

    private IEnumerator Delete(string endpoint, UpdateUserData record, Action<bool>? callback, bool isWriteForce = false)
    {
        bool isSent = MayWriteAttributes(isWriteForce);
        if (isSent)
            yield return AskKeyValue(endpoint, record);
        callback?.Invoke(!isSent || isSuccess);
    }

    /// <summary>That the player owns the outside account whose save a request is about.</summary>
    private static (string, string) ProofOfAccount => ("Authorization", $"Bearer {CloudSaveManager.IdentityToken}");

    private IEnumerator AskAsOwner(string endpoint, UpdateUserData record)
    {
        ServerAddresses servers = ServerAddresses.Current;
        return Post(endpoint, JsonRecord.Write(record), servers.KeyValueApi, servers.KeyValueApiKey, ProofOfAccount);
    }

    private IEnumerator AskKeyValue(string endpoint, object record) =>
        SendPostRequest(endpoint, JsonRecord.Write(record), ServerAddresses.Current.KeyValueApi);
}
