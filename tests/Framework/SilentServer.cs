using Game.Framework;

namespace Tests;

/// <summary>Records which values it receives, and answers when the test says so. It deletes nothing.</summary>
internal sealed class SilentServer : IKeyValueSync
{
    public List<string> Keys { get; } = [];

    public List<Action<bool>> Callbacks { get; } = [];

    public void UpdateUserKeyValueData(string key, Action<bool> callback) => UpdateMultiple(callback, key);

    public void UpdateMultiple(Action<bool>? callback, params string[] keys)
    {
        Keys.AddRange(keys);
        Callbacks.Add(callback ?? (_ => { }));
    }

    public void DeleteUserKeyValueData(string key, Action<bool>? callback) => callback?.Invoke(false);
}
