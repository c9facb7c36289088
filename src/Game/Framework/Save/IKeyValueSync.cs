namespace Game.Framework;

/// <summary>
/// Keeps the server's copy of the saved values up to date. Without it, a synced write is a local write. Callbacks may come at any later time. An update gets
/// "false" only when the server refuses it: if there is no answer, the value stays here and is sent with the next upload.
/// </summary>
public interface IKeyValueSync
{
    /// <summary>Sends the key's present value.</summary>
    void UpdateUserKeyValueData(string key, Action<bool> callback);

    /// <summary>The same for several keys, and for such as are gone here. The server takes all of them or none.</summary>
    void UpdateMultiple(Action<bool>? callback, params string[] keys);

    /// <summary>Deletes the server's copy, and reports whether it is gone.</summary>
    void DeleteUserKeyValueData(string key, Action<bool>? callback);
}
