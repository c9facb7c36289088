using Microsoft.Data.Sqlite;

namespace Game.Framework;

/// <summary>The files in the player's folder: the store, its backup, and the key for encrypted values.</summary>
public sealed class SaveFiles : IDisposable
{
    /// <summary>The entry that marks a snapshot. It exists only in the backup file.</summary>
    public const string SnapshotMark = "Es3Backup";

    /// <summary>The number of changes to the backup, stored in both files: a store with a lower number has lost values.</summary>
    public const string ChangeCount = "Es3Count";

    private const string OfStore = "store/";
    private const string OfBackup = "backup/";

    private readonly BackupFile _copy;
    private bool _isPuttingBack;

    /// <exception cref="SqliteException">The disk is full or cannot be read. It can also be an IOException or an UnauthorizedAccessException.</exception>
    public SaveFiles(string folder)
    {
        string? In(string name) => folder == "" ? null : Path.Combine(folder, name);

        if (folder != "")
            Directory.CreateDirectory(folder);
        Backup = new BackupFile(In("backup.json"));
        Secrets = new ProtectedText(In("secret.key"));
        Prefs = Open(In("save.db"));
        _copy = new BackupFile(In("before-takeover.json"));
        WasPutBack = PutBack();
    }

    public PrefsStore Prefs { get; }

    public BackupFile Backup { get; }

    public ProtectedText Secrets { get; }

    /// <summary>True if the game was killed while the store was being replaced, and this start has undone that.</summary>
    public bool WasPutBack { get; set; }

    public void Dispose()
    {
        Prefs.Dispose();
        Backup.Dispose();
        _copy.Dispose();
    }

    /// <summary>Copies the whole store and its backup, until they are restored or the copy is deleted. Returns false if the copy cannot be written.</summary>
    public bool KeepCopy()
    {
        _copy.Change(copy =>
        {
            copy.Clear();
            foreach (string key in Prefs.Keys)
            {
                if (Prefs.TryGet(key, out SaveValue value))
                    copy[OfStore + key] = value;
            }
            foreach (string key in Backup.Keys)
            {
                if (Backup.TryGet(key, out SaveValue value))
                    copy[OfBackup + key] = value;
            }
        });
        if (_copy.Flush())
            return true;
        ForgetCopy();                                   // otherwise it might be written later, and a restart would restore it over newer progress
        return false;
    }

    public void ForgetCopy() => _copy.Delete();

    /// <summary>
    /// Writes the store, then the backup. If the disk has refused the store, the backup is written all the same, as there may be room for it.
    /// </summary>
    /// <exception cref="SqliteException">The disk is full or cannot be written; the changes wait for the next flush.</exception>
    public void Flush()
    {
        try
        {
            Prefs.Flush();
        }
        finally
        {
            Backup.Write();
        }
        if (!_isPuttingBack || !Backup.Flush())
            return;
        _isPuttingBack = false;
        ForgetCopy();
    }

    /// <summary>Restores both from the copy, which is kept until they are on the disk. Returns false if there is no copy.</summary>
    /// <exception cref="SqliteException">The disk is full. The restored values are in memory, and the next flush writes them.</exception>
    public bool PutBack()
    {
        if (_copy.Keys.Count == 0)
            return false;
        Prefs.Clear();
        foreach ((string key, SaveValue value) in CopyOf(OfStore))
            Prefs.Set(key, value);
        Backup.Change(values =>
        {
            values.Clear();
            foreach ((string key, SaveValue value) in CopyOf(OfBackup))
                values[key] = value;
        });
        _isPuttingBack = true;
        Flush();
        return true;
    }

    /// <summary>Renames a damaged file instead of deleting it: it may be all that is left of a player's progress.</summary>
    internal static void SetAside(string path)
    {
        string name = $"{path}.damaged";
        for (int i = 2; File.Exists(name); i++)
            name = $"{path}.damaged{i}";
        foreach (string part in (string[])["", "-wal"])         // "-wal" is what SQLite has not moved into its file yet
        {
            if (File.Exists(path + part))
                File.Move(path + part, name + part);
        }
    }

    private IEnumerable<(string Key, SaveValue Value)> CopyOf(string file)
    {
        foreach (string key in _copy.Keys)
        {
            if (key.StartsWith(file, StringComparison.Ordinal) && _copy.TryGet(key, out SaveValue value))
                yield return (key[file.Length..], value);
        }
    }

    /// <summary>Opens the store, or restores it from the backup if that contains more of the player's progress.</summary>
    private PrefsStore Open(string? path)
    {
        PrefsStore? store = OpenUndamaged(path);
        if (store is { Keys.Count: > 0 } && NumberIn(store, ChangeCount) < NumberInBackup(ChangeCount))
        {
            store.Dispose();
            store = null;
        }
        if (store is null)
        {
            Log.Note("The save file has lost values and is restored from its backup.");
            SetAside(path!);
            File.Delete(path + "-shm");
            store = new PrefsStore(path);
        }
        if (store.Keys.Count == 0)
            Fill(store, Backup.Keys.Where(key => key != SnapshotMark));
        else
            CompleteBackup(store);
        return store;
    }

    /// <summary>Returns null if the file is damaged.</summary>
    private static PrefsStore? OpenUndamaged(string? path)
    {
        try
        {
            return new PrefsStore(path);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is 1 or 11 or 26)      // wrong layout, corrupt, not a database
        {
            return null;
        }
    }

    private static int NumberIn(PrefsStore store, string key) => store.TryGet(key, out SaveValue value) ? value.Int : 0;

    private int NumberInBackup(string key) => Backup.TryGet(key, out SaveValue value) ? value.Int : 0;

    private void Fill(PrefsStore store, IEnumerable<string> keys)
    {
        foreach (string key in keys)
        {
            if (Backup.TryGet(key, out SaveValue value))
                store.Set(key, value);
        }
        store.Flush();
    }

    /// <summary>Adds changes to the backup that a killed game had only recorded. A backup that is newer than the store is left alone.</summary>
    private void CompleteBackup(PrefsStore store)
    {
        Fill(store, store.LostKeys);
        if (NumberIn(store, PPKey.int_Mission_Login) < NumberInBackup(PPKey.int_Mission_Login))
            return;
        var missing = new List<KeyValuePair<string, SaveValue>>();
        foreach (string key in store.Keys)
        {
            if (PPManager.KindOf(key) is not null && store.TryGet(key, out SaveValue value) && (!Backup.TryGet(key, out SaveValue copy) || copy != value))
                missing.Add(KeyValuePair.Create(key, value));
        }
        if (missing.Count == 0)
            return;
        Backup.Change(values =>
        {
            foreach ((string key, SaveValue value) in missing)
                values[key] = value;
        });
        Backup.Write();
    }
}
