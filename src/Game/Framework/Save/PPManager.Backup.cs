using Game.Framework.Util;

namespace Game.Framework;

public static partial class PPManager
{
    /// <summary>The time at which the backup file was last written. It is stored in both files.</summary>
    internal const string LastBackupTime = "LastBackupTime";

    private static readonly (string Start, SaveKind Kind)[] KindsByName =
    [
        ("int", SaveKind.Int),
        ("bool", SaveKind.Int),
        ("float", SaveKind.Float),
        ("string", SaveKind.Text),
        ("json", SaveKind.Text),
        ("time", SaveKind.Text),
    ];

    /// <summary>Whether writes reach the backup file at all. False while the store is older than the backup.</summary>
    public static bool isSaveableEs3Save { get => Here.Value.MayMirror; set => Here.Value.MayMirror = value; }

    /// <summary>While this is true, writes to the backup file are only recorded. The next loading scene writes them together.</summary>
    public static bool isPauseEs3Save { get => Here.Value.IsMirrorPaused; set => Here.Value.IsMirrorPaused = value; }

    private static BackupFile Backup => Here.Value.Files.Backup;

    /// <summary>The value in the backup file; null if there is none.</summary>
    public static SaveValue? BackupValue(string key) => Backup.TryGet(key, out SaveValue value) ? value : null;

    public static void Es3Delete(params IEnumerable<string> keys)
    {
        string[] backedUp = [.. keys.Where(key => Backup.TryGet(key, out _))];
        if (isSaveableEs3Save && backedUp.Length > 0)
            Backup.Change(values => Array.ForEach(backedUp, key => values.Remove(key)));
    }

    public static void Es3ResetTempBackupData()
    {
        isPauseEs3Save = false;
        Here.Value.PausedWrites = null;
    }

    /// <summary>Writes what was recorded during the pause: each key once, with its latest value. The pause itself continues.</summary>
    public static void Es3PauseDataBackup()
    {
        if (Here.Value.PausedWrites is not { } recorded)
            return;
        Here.Value.PausedWrites = null;
        Prefs.Set(LastBackupTime, Mirror(values =>
        {
            foreach (string key in recorded)
            {
                if (Prefs.TryGet(key, out SaveValue value))
                    values[key] = value;
            }
        }));
        SAVE();
    }

    /// <summary>
    /// Must be called when the game may be about to end. Writes what was recorded during the pause, unless the backup is the better of the two files.
    /// </summary>
    public static void KeepPausedWrites()
    {
        if (GetInt(PPKey.int_Mission_Login) >= (BackupValue(PPKey.int_Mission_Login)?.Int ?? 0))
            Es3PauseDataBackup();
    }

    /// <summary>Copies the whole store into the backup file, which a worker writes. Returns false if there already is a snapshot.</summary>
    public static bool Es3CreateBackup(bool isOverwrite)
    {
        if (!isOverwrite && Backup.TryGet(SaveFiles.SnapshotMark, out _))
            return false;
        Mirror(values =>
        {
            foreach (string key in Prefs.Keys)
            {
                if (KindOf(key) is not null && Prefs.TryGet(key, out SaveValue value))
                    values[key] = value;
            }
            values[SaveFiles.SnapshotMark] = SaveValue.Of(1);
        });
        SAVE();
        return true;
    }

    /// <summary>Copies the backup file back into the store, without mirroring or syncing. The store keeps its own user id.</summary>
    public static void Es3RestoreBackup()
    {
        foreach (string key in Backup.Keys)
        {
            if (KindOf(key) is not null && !key.StartsWith(PPKey.string_USER_ID, StringComparison.Ordinal) && Backup.TryGet(key, out SaveValue value))
                Prefs.Set(key, value);
        }
        SAVE();
        RaiseReplaced();
    }

    /// <summary>The type in the prefix of a key; null for the few keys without such a prefix, which are never copied.</summary>
    public static SaveKind? KindOf(string key)
    {
        foreach ((string start, SaveKind kind) in KindsByName)
        {
            if (key.StartsWith(start, StringComparison.Ordinal))
                return kind;
        }
        return null;
    }

    private static void Es3Save(string key, SaveValue value)
    {
        if (!isSaveableEs3Save)
            return;
        if (isPauseEs3Save)
        {
            (Here.Value.PausedWrites ??= []).Add(key);
            return;
        }
        Prefs.Set(LastBackupTime, Mirror(values => values[key] = value));
    }

    /// <summary>Changes the backup, and increases the counter in both files. Returns the time that was stored there.</summary>
    private static SaveValue Mirror(Action<Dictionary<string, SaveValue>> change)
    {
        SaveValue now = SaveValue.Of(Clock.Date.ToStringFormat(DateText));
        SaveValue count = SaveValue.Of(GetInt(SaveFiles.ChangeCount) + 1);
        Prefs.Set(SaveFiles.ChangeCount, count);
        Backup.Change(values =>
        {
            change(values);
            values[LastBackupTime] = now;
            values[SaveFiles.ChangeCount] = count;
        });
        return now;
    }
}
