using Microsoft.Data.Sqlite;

namespace Game.Framework;

/// <summary>
/// The player's saved values: all in memory, and written to a SQLite file by a flush. A flush is one transaction, so if the process is killed at any moment,
/// each value is either the old or the new one.
/// </summary>
public sealed class PrefsStore : IDisposable
{
    private const int SqliteErrorCorrupt = 11;

    /// <summary>No other instance of the game has the file open, so if a lock fails now, it always will.</summary>
    private const int SecondsToOpen = 1;

    /// <summary>A worker may be moving the log into the file.</summary>
    private const int SecondsToWrite = 30;

    /// <summary>After this many flushes a worker moves the log into the file, which takes longer than a frame.</summary>
    private const int FlushesInLog = 500;

    private readonly Dictionary<string, SaveValue> _values = new(StringComparer.Ordinal);
    private readonly HashSet<string> _changed = new(StringComparer.Ordinal);
    private readonly List<string> _lost = [];
    private readonly SqliteConnection? _file;
    private readonly SqliteCommand? _write;
    private readonly SqliteCommand? _remove;
    private int _flushes = FlushesInLog - 1;            // the first flush cleans up after a killed process
    private Task _emptying = Task.CompletedTask;

    /// <summary>Opens or creates the file; without a path everything stays in memory.</summary>
    /// <exception cref="SqliteException">The file is damaged, or its folder refuses it.</exception>
    public PrefsStore(string? path)
    {
        if (path is null)
            return;
        _file = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = SecondsToOpen }.ToString());
        try
        {
            _file.Open();
            Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = 0;");
            Run("CREATE TABLE IF NOT EXISTS prefs (key TEXT PRIMARY KEY, kind INTEGER NOT NULL, value) WITHOUT ROWID;");
            ReadAll();
            _file.DefaultTimeout = SecondsToWrite;
            _write = Command("INSERT INTO prefs VALUES ($key, $kind, $value) ON CONFLICT (key) DO UPDATE SET kind = $kind, value = $value;", "$key", "$kind",
                "$value");
            _remove = Command("DELETE FROM prefs WHERE key = $key;", "$key");
        }
        catch
        {
            _file.Dispose();
            throw;
        }
    }

    public IReadOnlyCollection<string> Keys => _values.Keys;

    /// <summary>Keys whose values were lost from the file.</summary>
    public IReadOnlyCollection<string> LostKeys => _lost;

    public bool TryGet(string key, out SaveValue value) => _values.TryGetValue(key, out value);

    public void Set(string key, SaveValue value)
    {
        _values[key] = value;
        _changed.Add(key);
    }

    public void Remove(string key)
    {
        if (_values.Remove(key))
            _changed.Add(key);
    }

    /// <summary>Adds the values that only the other store contains.</summary>
    public void Complete(PrefsStore other)
    {
        foreach ((string key, SaveValue value) in other._values)
        {
            if (_values.TryAdd(key, value))
                _changed.Add(key);
        }
    }

    public void Clear()
    {
        _changed.UnionWith(_values.Keys);
        _values.Clear();
    }

    /// <summary>Writes what has changed to the disk.</summary>
    /// <exception cref="SqliteException">The disk is full or cannot be written; the changes wait for the next flush.</exception>
    public void Flush()
    {
        if (_changed.Count == 0)
            return;
        if (_file is not null)
        {
            using SqliteTransaction transaction = _file.BeginTransaction();
            foreach (string key in _changed)
                Write(key, transaction);
            transaction.Commit();
            if (++_flushes % FlushesInLog == 0 && _emptying.IsCompleted)
                _emptying = Task.Run(EmptyLog);
        }
        _changed.Clear();
    }

    public void Dispose()
    {
        _emptying.Wait();
        _write?.Dispose();
        _remove?.Dispose();
        _file?.Dispose();
    }

    private void Write(string key, SqliteTransaction transaction)
    {
        bool exists = _values.TryGetValue(key, out SaveValue value);
        SqliteCommand command = exists ? _write! : _remove!;
        command.Transaction = transaction;
        command.Parameters[0].Value = key;
        if (exists)
        {
            command.Parameters[1].Value = (int)value.Kind;
            command.Parameters[2].Value = value.Kind switch
            {
                SaveKind.Int => value.Int,
                SaveKind.Float => value.Float,
                _ => value.Text,
            };
        }
        command.ExecuteNonQuery();
    }

    private void ReadAll()
    {
        using SqliteCommand check = _file!.CreateCommand();
        check.CommandText = "PRAGMA quick_check(1);";
        if (check.ExecuteScalar() is not "ok")
            throw new SqliteException("The save file is damaged.", SqliteErrorCorrupt);
        using SqliteCommand read = _file.CreateCommand();
        read.CommandText = "SELECT key, kind, value FROM prefs;";
        using SqliteDataReader rows = read.ExecuteReader();
        while (rows.Read())
        {
            string key = rows.GetString(0);
            if (Read((SaveKind)rows.GetInt32(1), rows.GetValue(2)) is { } value)
                _values[key] = value;
            else
                _lost.Add(key);
        }
    }

    private static SaveValue? Read(SaveKind kind, object stored) => (kind, stored) switch
    {
        (SaveKind.Int, long number) => SaveValue.Of((int)number),
        (SaveKind.Float, double number) => SaveValue.Of((float)number),
        (SaveKind.Text, string text) => SaveValue.Of(text),
        _ => null,
    };

    private void EmptyLog()
    {
        using var file = new SqliteConnection(_file!.ConnectionString);
        try
        {
            file.Open();
            Run(file, "PRAGMA wal_checkpoint;");
        }
        catch (SqliteException)
        {
            // The log keeps growing until the next attempt succeeds
        }
    }

    private void Run(string sql) => Run(_file!, sql);

    private static void Run(SqliteConnection file, string sql)
    {
        using SqliteCommand command = file.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    private SqliteCommand Command(string sql, params string[] parameters)
    {
        SqliteCommand command = _file!.CreateCommand();
        command.CommandText = sql;
        foreach (string name in parameters)
            command.Parameters.Add(new SqliteParameter { ParameterName = name });
        command.Prepare();
        return command;
    }
}
