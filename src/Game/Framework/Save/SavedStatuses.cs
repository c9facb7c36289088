namespace Game.Framework;

/// <summary>The states of many things under one key. Changes stay in memory until <see cref="SetSaveData"/> saves them together.</summary>
public abstract partial class SavedStatuses
{
    public string PPkey { get; private set; } = "";

    public string StringPrefsData { get; private set; } = "";

    /// <param name="count">The minimum number of states, even if fewer were saved.</param>
    public void InitSaveData(string key, int count = 0)
    {
        PPkey = key;
        StringPrefsData = PPManager.GetString(key).PadRight(count, '0');
    }

    public void SetSaveData(bool sync) => PPManager.SetString(PPkey, StringPrefsData, autoSave: true, autoSync: sync);

    internal void Set(int index, int status) => StringPrefsData = StringPrefsData.WithStatus(index, status);

    internal TStatus[] StatusArray<TStatus>() where TStatus : struct, Enum =>
        [.. StringPrefsData.Select((_, index) => (TStatus)(object)StringPrefsData.StatusAt(index))];
}
