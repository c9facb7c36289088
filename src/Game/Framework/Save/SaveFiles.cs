using Microsoft.Data.Sqlite;

namespace Game.Framework;

/// <summary>The player's folder as the save layer uses it: the store, its backup, and the key for protected values.</summary>
public sealed class SaveFiles : IDisposable
{
    /// <summary>Entries that only the backup file itself needs.</summary>
    public const string SnapshotMark = "Es3Backup";

    public SaveFiles(string folder)
    {
        string? In(string name) => folder == "" ? null : Path.Combine(folder, name);

        if (folder != "")
            Directory.CreateDirectory(folder);
        Backup = new BackupFile(In("backup.json"));
        Secrets = new ProtectedText(In("secret.key"));
        Prefs = Open(In("save.db"));
    }

    public PrefsStore Prefs { get; }

    public BackupFile Backup { get; }

    public ProtectedText Secrets { get; }

    public void Dispose()
    {
        Prefs.Dispose();
        Backup.Dispose();
    }

    private PrefsStore Open(string? path)
    {
        if (path is not null && !File.Exists(path))
            return Rebuild(path);                       // a new player has no backup, and one who lost the file has
        try
        {
            return new PrefsStore(path);
        }
        catch (SqliteException exception) when (path is not null && IsDamage(exception))
        {
            Log.Note($"The save file is damaged and is made anew from its backup: {exception.Message}");
            File.Move(path, path + ".damaged", overwrite: true);
            return Rebuild(path);
        }
    }

    private static bool IsDamage(SqliteException exception) => exception.SqliteErrorCode is 11 or 26;      // corrupt, not a database

    private PrefsStore Rebuild(string path)
    {
        foreach (string part in (string[])["-wal", "-shm"])
            File.Delete(path + part);
        var prefs = new PrefsStore(path);
        foreach (string key in Backup.Keys)
        {
            if (key != SnapshotMark && Backup.TryGet(key, out SaveValue value))
                prefs.Set(key, value);
        }
        prefs.Flush();
        return prefs;
    }
}
