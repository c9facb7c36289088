namespace Game.Framework;

/// <summary>
/// Whoever keeps the server's copy of the saved values. Without one, a synced write is a local write. Each answer may come at any later time. An update is
/// told "false" only when the server refuses it: what it does not answer stands here, and goes with the next upload.
/// </summary>
public interface IKeyValueSync
{
    /// <summary>Sends the key's present value.</summary>
    void UpdateUserKeyValueData(string key, Action<bool> callback);

    /// <summary>The same for several keys, and for such as are gone here. The server takes all of them or none.</summary>
    void UpdateMultiple(Action<bool>? callback, params string[] keys);

    /// <summary>Tells whether the server's copy is gone.</summary>
    void DeleteUserKeyValueData(string key, Action<bool>? callback);
}
