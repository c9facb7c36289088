// These members work, but the game itself does not call them.

using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Game.Backend;

/// <summary>The operations that all tables share: check whether a row exists, create, read and change it.</summary>
public sealed partial class AWS_APIManager
{
    /// <summary>Calls back with whether the player has a row in the record's table. If there is no answer, it only calls back if that is requested.</summary>
    private IEnumerator IsExist(TableRecord record, Action<bool, bool> result, bool reportsFailure = false)
    {
        if (!bWriteFlg)
            yield break;
        yield return PostToTables($"check-{record.Table}", record);
        if (isSuccess || reportsFailure)
            result(isSuccess, isSuccess && Row.First(jsonText).Truth("result"));
    }

    private IEnumerator Create(TableRecord record, Action<bool>? result, bool checkExist)
    {
        bool isThere = false;
        if (checkExist && GetUserID() != "")
            yield return IsExist(record, (_, exists) => isThere = exists);
        if (isThere)
            result?.Invoke(true);
        else
            yield return Write($"create-{record.Table}", record, result, IfUnregistered.Skip);
    }

    private IEnumerator Update(TableRecord record, Action<bool>? result, IfUnregistered ifUnregistered = IfUnregistered.Send) =>
        Write($"update-{record.Table}", record, result, ifUnregistered);

    /// <summary>Reads the player's row. Calls back only if that has succeeded.</summary>
    private IEnumerator Read<T>(TableRecord record, Func<Row, T> take, Action<bool, T> result)
    {
        if (!bWriteFlg)
            yield break;
        yield return PostToTables($"get-{record.ReadFrom}", record);
        if (isSuccess)
            result(true, take(Row.First(jsonText)));
    }

    /// <summary>The same for a record whose fields are named like the columns: "home_bgm" is read into homeBgm.</summary>
    private IEnumerator Read<T>(T record, Action<bool, T> result) where T : TableRecord
    {
        return Read(record, Fill, result);

        T Fill(Row row)
        {
            foreach (FieldInfo field in typeof(T).GetFields())
            {
                string text = row.Text(JsonNamingPolicy.SnakeCaseLower.ConvertName(field.Name));
                object? value = field.FieldType == typeof(string) ? text
                    : field.FieldType == typeof(int) && int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole
                    : field.FieldType == typeof(float) && float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number
                    : null;
                if (value is not (null or ""))
                    field.SetValue(record, value);
            }
            return record;
        }
    }
}

/// <summary>The player's row in a table. The table's name is part of the names of its endpoints.</summary>
public abstract record TableRecord : PlayerRecord
{
    protected TableRecord(string table, string? readFrom = null) => (Table, ReadFrom) = (table, readFrom ?? table);

    internal string Table { get; }

    /// <summary>The table that this record is read from, which can be another one with the same columns.</summary>
    internal string ReadFrom { get; }
}
