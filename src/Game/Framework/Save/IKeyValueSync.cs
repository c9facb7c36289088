namespace Game.Framework;

/// <summary>
/// Keeps the server's copy of the saved values up to date. Without an implementation, a synced write only writes locally. Callbacks may come at any later time.
/// An update calls back with false only if the server refuses it: if there is no answer, the value stays on this device and is sent with the next upload.
/// </summary>
public interface IKeyValueSync
{
    /// <summary>Sends the current value of the key.</summary>
    void UpdateUserKeyValueData(string key, Action<bool> callback);

    /// <summary>The same for several keys, including ones that have been deleted here. The server accepts either all of them or none.</summary>
    void UpdateMultiple(Action<bool>? callback, params string[] keys);

    /// <summary>Deletes the server's copy, and calls back with whether that has succeeded.</summary>
    void DeleteUserKeyValueData(string key, Action<bool>? callback);
}
