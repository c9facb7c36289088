using System.Text.Json;

namespace Game.Framework;

/// <summary>
/// A second file with the player's values, from which a lost or outdated store is restored. It is a small text, always written completely to a new file, which
/// then replaces the old one. A worker does that; of many changes in quick succession it writes only the last state. The backup must never be newer than the
/// store, or the store would look as if it had lost values.
/// </summary>
public sealed class BackupFile : IDisposable
{
    private readonly string? _path;
    private readonly Lock _gate = new();
    private readonly Dictionary<string, SaveValue> _values;
    private Task _writing = Task.CompletedTask;
    private bool _isStale;
    private bool _isDue;

    public BackupFile(string? path)
    {
        _path = path;
        _values = Read(path);
    }

    public IReadOnlyCollection<string> Keys => _values.Keys;

    public bool TryGet(string key, out SaveValue value) => _values.TryGetValue(key, out value);

    /// <summary>Makes several changes in one step. They are written with the next <see cref="Write"/>.</summary>
    public void Change(Action<Dictionary<string, SaveValue>> change)
    {
        lock (_gate)
        {
            change(_values);
            _isStale = true;
            _isDue = false;
        }
    }

    /// <summary>Lets the worker write what has changed, and what could not be written before.</summary>
    public void Write()
    {
        lock (_gate)
        {
            _isDue = _isStale;
            if (_isDue && _path is not null && _writing.IsCompleted)
                _writing = Task.Run(WriteUntilFresh);
        }
    }

    /// <summary>Waits until all changes are on the disk, which can take longer than a frame. Returns false if they cannot be written.</summary>
    public bool Flush()
    {
        _writing.Wait();
        Write();
        _writing.Wait();
        return !_isStale;
    }

    /// <summary>Deletes all values and the file. This works even if the disk is full.</summary>
    public void Delete()
    {
        lock (_gate)
        {
            _values.Clear();
            _isStale = _isDue = false;
        }
        _writing.Wait();
        if (_path is not null)
            File.Delete(_path);
    }

    /// <summary>Tries once more to write what could not be written before.</summary>
    public void Dispose()
    {
        Flush();
    }

    private static Dictionary<string, SaveValue> Read(string? path)
    {
        var values = new Dictionary<string, SaveValue>(StringComparer.Ordinal);
        if (path is null || !File.Exists(path))
            return values;
        try
        {
            using JsonDocument document = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (JsonProperty entry in document.RootElement.EnumerateObject())
            {
                JsonElement value = entry.Value[1];
                values[entry.Name] = entry.Value[0].GetString() switch
                {
                    nameof(SaveKind.Int) => SaveValue.Of(value.GetInt32()),
                    nameof(SaveKind.Float) => SaveValue.Of(value.GetSingle()),
                    _ => SaveValue.Of(value.GetString() ?? ""),
                };
            }
        }
        catch (Exception exception) when (IsOfDisk(exception) ||
            exception is JsonException or InvalidOperationException or FormatException or IndexOutOfRangeException)
        {
            SetAside(path);
            values.Clear();
        }
        return values;
    }

    /// <summary>Renames a damaged file. The next write creates a new one.</summary>
    private static void SetAside(string path)
    {
        try
        {
            SaveFiles.SetAside(path);
        }
        catch (Exception exception) when (IsOfDisk(exception))
        {
            Log.Note($"The backup of the save can neither be read nor moved: {exception.Message}");
        }
    }

    private static bool IsOfDisk(Exception exception) => exception is IOException or UnauthorizedAccessException;

    private void WriteUntilFresh()
    {
        while (true)
        {
            KeyValuePair<string, SaveValue>[] values;
            lock (_gate)
            {
                if (!_isDue)
                {
                    _writing = Task.CompletedTask;
                    return;
                }
                _isStale = _isDue = false;
                values = [.. _values];
            }
            try
            {
                string fresh = _path + ".new";
                using (var file = new FileStream(fresh, FileMode.Create))
                {
                    file.Write(ToText(values));
                    file.Flush(flushToDisk: true);
                }
                File.Move(fresh, _path!, overwrite: true);
            }
            catch (Exception exception) when (IsOfDisk(exception))
            {
                lock (_gate)
                {
                    _isStale = true;                    // the next change writes the values of this one, too
                    _writing = Task.CompletedTask;
                    return;
                }
            }
        }
    }

    private static byte[] ToText(IEnumerable<KeyValuePair<string, SaveValue>> values)
    {
        using var text = new MemoryStream();
        using (var writer = new Utf8JsonWriter(text, new JsonWriterOptions { Indented = true }))
        {
            writer.WriteStartObject();
            foreach ((string key, SaveValue value) in values)
            {
                writer.WriteStartArray(key);
                writer.WriteStringValue(value.Kind.ToString());
                if (value.Kind == SaveKind.Int)
                    writer.WriteNumberValue(value.Int);
                else if (value.Kind == SaveKind.Float)
                    writer.WriteNumberValue(value.Float);
                else
                    writer.WriteStringValue(value.Text);
                writer.WriteEndArray();
            }
            writer.WriteEndObject();
        }
        return text.ToArray();
    }
}
