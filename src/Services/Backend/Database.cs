using Microsoft.Data.Sqlite;

namespace Services;

/// <summary>The back end's SQLite file. Statements are interpolated strings whose values become parameters, so no value can be executed as SQL.</summary>
/// <param name="folder">The folder of the file; if it is empty, everything stays in memory.</param>
internal sealed class Database(string folder) : IDisposable
{
    private const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS row (
            id INTEGER PRIMARY KEY,
            kind TEXT NOT NULL,
            player TEXT NOT NULL,
            part INTEGER,
            columns TEXT NOT NULL,
            created_at TEXT NOT NULL,
            updated_at TEXT NOT NULL,
            deleted_at TEXT,
            UNIQUE (kind, player, part));
        CREATE TABLE IF NOT EXISTS attribute (player TEXT, name TEXT, value TEXT, PRIMARY KEY (player, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS identity (provider TEXT, subject TEXT, player TEXT, PRIMARY KEY (provider, subject)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS entry (player TEXT, name TEXT, value TEXT, PRIMARY KEY (player, name)) WITHOUT ROWID;
        """;

    /// <summary>No other program has the file open, so if a lock fails now, it always will.</summary>
    private const int SecondsToWait = 1;

    private const int Corrupt = 11;                     // SQLite's error codes
    private const int NoDatabase = 26;

    private readonly Lock _lock = new();
    private SqliteConnection? _connection;

    /// <summary>Runs all statements of one request as a transaction. No other request comes in between.</summary>
    public T Together<T>(Func<T> steps)
    {
        lock (_lock)
        {
            _connection ??= Open(folder);
            using SqliteTransaction transaction = _connection.BeginTransaction();
            T result = steps();
            transaction.Commit();
            return result;
        }
    }

    /// <summary>Returns how many rows it has changed.</summary>
    public int Run(FormattableString statement)
    {
        using SqliteCommand command = Command(statement);
        return command.ExecuteNonQuery();
    }

    public List<T> Read<T>(FormattableString statement, Func<SqliteDataReader, T> row)
    {
        using SqliteCommand command = Command(statement);
        using SqliteDataReader reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(row(reader));
        return rows;
    }

    public void Dispose()
    {
        lock (_lock)
            _connection?.Dispose();
    }

    /// <summary>Whether the disk is full, read-only, or cannot be locked, like some network drives.</summary>
    public static bool IsOfDisk(Exception exception) =>
        exception is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 5 or 8 or 10 or 13 or 14 or 15 };

    /// <summary>Opens the file. A damaged one is renamed, and a new one created: the games still have everything that was in it.</summary>
    private static SqliteConnection Open(string folder)
    {
        if (folder == "")
            return OpenFile(":memory:");
        string path = Path.Combine(folder, "backend.db");
        if (!File.Exists(path))
            PrivateFile.Write(path, "");                // it contains tokens; SQLite gives its other files the same access rights
        try
        {
            return OpenFile(path);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is Corrupt or NoDatabase)
        {
            File.Move(path, path + ".damaged", overwrite: true);
            File.Delete(path + "-wal");
            File.Delete(path + "-shm");
            return OpenFile(path);
        }
    }

    private static SqliteConnection OpenFile(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = SecondsToWait }.ToString());
        try
        {
            connection.Open();
            using SqliteCommand command = connection.CreateCommand();
            command.CommandText = Schema;
            command.ExecuteNonQuery();
            command.CommandText = "PRAGMA quick_check(1);";
            if (command.ExecuteScalar() is not "ok")
                throw new SqliteException("The servers' database is damaged.", Corrupt);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private SqliteCommand Command(FormattableString statement)
    {
        SqliteCommand command = _connection!.CreateCommand();
        string[] names = new string[statement.ArgumentCount];
        for (int i = 0; i < names.Length; i++)
        {
            names[i] = $"@{i}";
            command.Parameters.AddWithValue(names[i], statement.GetArgument(i) ?? DBNull.Value);
        }
        command.CommandText = string.Format(null, statement.Format, names);
        return command;
    }
}
