using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;

namespace Services;

/// <summary>
/// The rows of each player. The name of an endpoint says what it does: "check-", "create-", "get-" or "update-", followed by the name of a <see cref="Table"/>;
/// the name of a list alone adds a row to it. The few other endpoints are listed in the constructor.
/// </summary>
internal sealed class TableApi
{
    /// <summary>Stored with a player's columns, but never sent.</summary>
    private const string NameOfRequest = "request";

    private readonly Database _database;
    private readonly ServerClock _clock;
    private readonly Dictionary<string, Func<Request, JsonNode?>> _special;

    public TableApi(Database database, ServerClock clock, News news, SignIn signIn, GameServicesApi accounts)
    {
        _database = database;
        _clock = clock;
        _special = new Dictionary<string, Func<Request, JsonNode?>>
        {
            ["connect-test"] = request => Get(Table.Player, request),
            ["start-transaction"] = Nothing,
            ["commit"] = Nothing,
            ["rollback"] = Nothing,
            ["get-secret-token"] = _ => new JsonObject { ["token_string"] = signIn.ClientSecret },

            ["checkuserid"] = request => Check(Table.Player, request),
            ["create-user"] = CreatePlayer,
            ["get-user-data"] = request => Get(Table.Player, request),
            ["get-user-data-by-cloudsaveid"] = request => FindPlayer(request, accounts),
            ["update-last-login"] = UpdateLastLogin,
            ["update-user-all-data"] = request => Change(Table.Player, request, columns => Copy(request, columns, "cloud_save_id", "data_linkage_ver")),
            ["update-user-stone"] = request => Change(Table.Player, request, columns => Copy(request, columns, "purchase_stone", "free_stone")),
            ["update-user-deleted-at"] = DeletePlayer,

            ["create-chapter-data"] = request => Change(Table.Chapter, request, columns =>
                columns[CheckedColumn(Table.Chapter, $"stage{request.Number("stageNo")}")] = request.Text("stageData")),

            ["get-prefs-sync"] = WaitingSaveChanges,
            ["update-prefs-sync-deleted-at"] = request => SoftDelete(Table.SaveChange, request, request.Numbers("IDs")),

            ["create-present"] = CreatePresent,
            ["get-present"] = ListPresents,
            ["present-history"] = ListPresents,
            ["present-cnt"] = CountPresents,
            ["history-cnt"] = CountPresents,
            ["get-present-by-id"] = request => List(Table.Present,
                $"SELECT * FROM row WHERE kind = {Table.Present.Name} AND player = {request.Player} AND id = {request.Number("ID")}"),
            ["update-present-recieve"] = request => ReceivePresents(request, request.Numbers("id")),
            ["update-present-recievemulti"] = request => ReceivePresents(request, request.Numbers("ids")),
            ["update-presentbox-deletedat"] = request => SoftDelete(Table.Present, request, request.Numbers("ids")),

            ["get-news"] = _ => news.Items(),
            ["get-news-caption"] = request => news.Captions(request.Number("NewsId")),
            ["get-news-banner"] = _ => news.Banners(),
        };
    }

    /// <summary>Returns null if the client does not need an answer.</summary>
    /// <exception cref="Refusal">There is no such endpoint, or the request is wrong.</exception>
    public JsonNode? Answer(string endpoint, Request request) => _database.Together(() =>
    {
        if (_special.TryGetValue(endpoint, out Func<Request, JsonNode?>? special))
            return special(request);
        if (Table.Named(endpoint) is { IsList: true } list)
            return Create(list, request);
        string[] parts = endpoint.Split('-', 2);
        if (parts.Length < 2 || Table.Named(parts[1]) is not { } table)
            throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{endpoint}\".");
        return parts[0] switch
        {
            "check" => Check(table, request),
            "create" => Create(table, request),
            "get" => Get(table, request),
            "update" => Update(table, request),
            _ => throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{endpoint}\"."),
        };
    });

    private static JsonNode? Nothing(Request request) => null;

    private JsonObject Check(Table table, Request request) => new() { ["result"] = Find(table, request) is not null };

    private JsonArray Get(Table table, Request request) =>
        List(table, $"SELECT * FROM row WHERE kind = {table.Name} AND player = {request.Player} AND part = {request.Number("chapterNo")}");

    private JsonNode? Create(Table table, Request request)
    {
        if (!table.IsList)
            return Change(table, request, columns => Fill(table, request, columns));
        var row = new JsonObject();
        Fill(table, request, row);
        _database.Run($"""
            INSERT INTO row (kind, player, columns, created_at, updated_at)
            VALUES ({table.Name}, {request.Player}, {Request.Write(row)}, {_clock.Stamp}, {_clock.Stamp})
            """);
        return null;
    }

    private JsonNode? Update(Table table, Request request) => Change(table, request, columns =>
    {
        if (!request.Has("updateSet"))
            Fill(table, request, columns);
        foreach (JsonNode? item in request.Values("updateSet"))
        {
            JsonObject change = item as JsonObject ?? throw Refusal.Of("A change must be a JSON object.");
            string column = CheckedColumn(table, $"{change["column"]}");
            columns[column] = change["add"] is { } more
                ? long.Parse(columns[column]?.ToString() ?? "0") + long.Parse(more.ToString())
                : change["value"]?.DeepClone();
        }
    });

    /// <summary>Changes the player's single row, or creates it: even if the server has lost its file, what a game sends must not be lost.</summary>
    private JsonNode? Change(Table table, Request request, Action<JsonObject> change)
    {
        if (request.Player == "")
            return null;
        JsonObject columns = Find(table, request) ?? [];
        change(columns);
        _database.Run($"""
            INSERT INTO row (kind, player, part, columns, created_at, updated_at)
            VALUES ({table.Name}, {request.Player}, {request.Number("chapterNo")}, {Request.Write(columns)}, {_clock.Stamp}, {_clock.Stamp})
            ON CONFLICT (kind, player, part) DO UPDATE SET columns = excluded.columns, updated_at = excluded.updated_at
            """);
        return null;
    }

    /// <summary>The columns of the player's single row; null if there is none.</summary>
    private JsonObject? Find(Table table, Request request) => _database.Read(
        $"SELECT columns FROM row WHERE kind = {table.Name} AND player = {request.Player} AND part = {request.Number("chapterNo")}",
        row => JsonNode.Parse(row.GetString(0))!.AsObject()).FirstOrDefault();

    /// <summary>Copies the request's own fields, and the columns and values that it lists.</summary>
    private static void Fill(Table table, Request request, JsonObject columns)
    {
        Copy(request, columns, table.Columns);
        foreach (var (column, value) in request.Values("insertClomuns").Zip(request.Values("insertValues")))
            columns[CheckedColumn(table, $"{column}")] = value?.DeepClone();
    }

    /// <summary>The request's field "iPresentNum" is stored in the column "present_num".</summary>
    private static void Copy(Request request, JsonObject columns, params string[] wanted)
    {
        foreach (var (member, value) in request.Members)
        {
            string column = JsonNamingPolicy.SnakeCaseLower.ConvertName(member);
            if (column.StartsWith("i_", StringComparison.Ordinal))
                column = column[2..];
            if (wanted.Contains(column))
                columns[column] = value?.DeepClone();
        }
    }

    private static string CheckedColumn(Table table, string column) =>
        table.Columns.Contains(column) ? column : throw Refusal.Of($"\"{table.Name}\" has no column \"{column}\".");

    private JsonArray List(Table table, FormattableString statement) => [.. _database.Read(statement, row => RowOf(table, row))];

    private static JsonNode RowOf(Table table, SqliteDataReader reader)
    {
        JsonObject columns = JsonNode.Parse((string)reader["columns"])!.AsObject();
        string player = (string)reader["player"];
        var row = new JsonObject { ["id"] = table == Table.Player ? player : (long)reader["id"], ["user_data_id"] = player };
        foreach (string column in table.Columns)
            row[column] = columns[column]?.DeepClone();
        row["created_at"] = (string)reader["created_at"];
        row["updated_at"] = (string)reader["updated_at"];
        row["deleted_at"] = reader["deleted_at"] as string;
        return row;
    }

    /// <summary>If a request is repeated, the answer is the same, and no second player is created.</summary>
    private JsonNode? CreatePlayer(Request request)
    {
        if (Find(Table.Player, request) is not { } saved)
            return Change(Table.Player, request, columns =>
            {
                Fill(Table.Player, request, columns);
                columns[NameOfRequest] = request.Name;
            });
        return request.Name != "" && $"{saved[NameOfRequest]}" == request.Name ? null : throw new Refusal(StatusCodes.Status409Conflict, "This id is taken.");
    }

    private JsonArray FindPlayer(Request request, GameServicesApi accounts)
    {
        string linkageId = request.Text("cloudSaveId");
        if (linkageId == "")
            return [];
        accounts.DemandOwner(request, linkageId);
        return List(Table.Player, $"SELECT * FROM row WHERE kind = {Table.Player.Name} AND columns ->> 'cloud_save_id' = {linkageId}");
    }

    private JsonNode? UpdateLastLogin(Request request) => Change(Table.Player, request, columns =>
    {
        columns["last_login"] = _clock.Stamp;
        if (request.Number("dataLinkageVer") > 0)               // an ordinary login sends 0, which has no meaning
            Copy(request, columns, "data_linkage_ver");
    });

    private JsonNode? DeletePlayer(Request request)
    {
        _database.Run($"UPDATE row SET deleted_at = {_clock.Stamp} WHERE kind = {Table.Player.Name} AND player = {request.Player}");
        return null;
    }

    private JsonArray WaitingSaveChanges(Request request) => List(Table.SaveChange,
        $"SELECT * FROM row WHERE kind = {Table.SaveChange.Name} AND player = {request.Player} AND deleted_at IS NULL ORDER BY id");

    private JsonArray ListPresents(Request request) => List(Table.Present, $"""
        SELECT * FROM row WHERE kind = {Table.Present.Name} AND player = {request.Player}
        AND iif({request.Number("iReceiveFlg")}, columns ->> 'receive_flg' = 1, deleted_at IS NULL)
        AND ({request.Text("ID_String")} = '' OR id IN (SELECT value FROM json_each({JsonList(request.Numbers("ID_String"))})))
        ORDER BY id * {(request.Text("order_by") == "DESC" ? -1 : 1)} LIMIT {(request.Number("limit") is var most and > 0 ? most : -1)}
        """);

    private JsonObject CountPresents(Request request) => new()
    {
        ["cnt"] = _database.Read($"""
            SELECT count(*) FROM row WHERE kind = {Table.Present.Name} AND player = {request.Player}
            AND iif({request.Number("iReceiveFlg")}, columns ->> 'receive_flg' = 1, deleted_at IS NULL)
            """, row => row.GetInt32(0))[0],
    };

    /// <summary>If a request is repeated, no second present is created.</summary>
    private JsonNode? CreatePresent(Request request)
    {
        if (request.Name != "" && _database.Read(
            $"SELECT 1 FROM row WHERE kind = {Table.Present.Name} AND player = {request.Player} AND columns ->> 'request' = {request.Name}", _ => 1).Count > 0)
            return null;
        Create(Table.Present, request);
        _database.Run($"UPDATE row SET columns = json_set(columns, '$.request', {request.Name}) WHERE id = last_insert_rowid()");
        return null;
    }

    /// <summary>
    /// Marks all of them as received, or none. If two devices take the same present, the second is refused; but a repeated request is accepted.
    /// </summary>
    private JsonNode? ReceivePresents(Request request, long[] ids)
    {
        int count = _database.Run($"""
            UPDATE row SET columns = json_set(columns, '$.receive_flg', 1, '$.received_by', {request.Name}), updated_at = {_clock.Stamp}, deleted_at = {_clock.Stamp}
            WHERE kind = {Table.Present.Name} AND player = {request.Player} AND id IN (SELECT value FROM json_each({JsonList(ids)}))
            AND (deleted_at IS NULL OR {request.Name} != '' AND columns ->> 'received_by' = {request.Name})
            """);
        return count == ids.Length ? null : throw new Refusal(StatusCodes.Status409Conflict, "This present is not in the box any more.");
    }

    private JsonNode? SoftDelete(Table table, Request request, long[] ids)
    {
        _database.Run($"""
            UPDATE row SET updated_at = {_clock.Stamp}, deleted_at = {_clock.Stamp}
            WHERE kind = {table.Name} AND player = {request.Player} AND deleted_at IS NULL AND id IN (SELECT value FROM json_each({JsonList(ids)}))
            """);
        return null;
    }

    private static string JsonList(long[] numbers) => $"[{string.Join(',', numbers)}]";
}
