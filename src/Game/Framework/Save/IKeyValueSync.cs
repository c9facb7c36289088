namespace Game.Framework;

/// <summary>Whoever keeps the server's copy of the saved values. Without one, a synced write is a local write.</summary>
public interface IKeyValueSync
{
    /// <summary>Sends the key's present value. The answer may come at any later time.</summary>
    void UpdateUserKeyValueData(string key, Action<bool> callback, bool showError);

    /// <summary>The same for several keys, and for such as are gone here. The server takes all of them or none.</summary>
    void UpdateMultiple(Action<bool>? callback, params string[] keys);

    void DeleteUserKeyValueData(string key, Action<bool> callback, bool showError);
}
