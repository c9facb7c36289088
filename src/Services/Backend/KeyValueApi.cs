using System.Text.Json.Nodes;

namespace Services;

/// <summary>
/// A copy of each player's saved values: one attribute for each key, with the same name. The "body" of every answer is a text that contains JSON; only the list
/// of the present box is plain JSON.
/// </summary>
internal sealed class KeyValueApi
{
    private const string PlayerKey = "string_User_ID";
    private const string CloudSaveKey = "string_CloudSaveId";
    private const string ChangedKey = "updated_at";
    private const string PresentBox = "presentbox";

    private readonly Database _database;
    private readonly ServerClock _clock;
    private readonly GameServicesApi _accounts;
    private readonly Dictionary<string, Func<string, Request, JsonNode?>> _endpoints;

    public KeyValueApi(Database database, ServerClock clock, GameServicesApi accounts)
    {
        _database = database;
        _clock = clock;
        _accounts = accounts;
        _endpoints = new Dictionary<string, Func<string, Request, JsonNode?>>
        {
            ["update-user-key-value-data"] = (player, request) => Write(player, [request.Text("attributeKey")], [ValueOf(request) ?? ""]),
            ["update-multiple"] = (player, request) => Write(player, request.Texts("attributeKeyArray"), request.List("attributeValueArray")),
            ["get-user-all-key-value-data"] = (player, _) => All(player),
            ["get-user-key-value-data"] = (player, request) => ReadOne(player, request.Text("attributeKey")),
            ["get-user-data-by-cloud-save-id"] = (_, request) => FindPlayer(request),
            ["delete-user-key-value-data"] = DeleteOne,
            ["delete-multiple"] = (player, request) => Delete(player, request.Texts("attributeKeyArray")),
            ["delete-user-all-key-value-data"] = (player, _) => DeleteAll(player),
            ["create-presentbox"] = CreatePresent,
            ["get-presentbox-data"] = ListPresents,
        };
    }

    /// <exception cref="Refusal">There is no such endpoint.</exception>
    public JsonNode Answer(string endpoint, Request request)
    {
        if (!_endpoints.TryGetValue(endpoint, out Func<string, Request, JsonNode?>? answer))
            throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{endpoint}\".");
        JsonNode body = _database.Together(() => answer(request.Text(PlayerKey), request)) ?? new JsonObject();
        return new JsonObject { ["body"] = endpoint == "get-presentbox-data" ? body : Request.Write(body) };
    }

    /// <summary>Returns the field that belongs to the key's type. The name of a key starts with the type.</summary>
    private static JsonNode? ValueOf(Request request)
    {
        string key = request.Text("attributeKey");
        bool Is(params string[] kinds) => kinds.Any(kind => key.StartsWith(kind, StringComparison.Ordinal));

        return Is("int", "bool", "GachaGroupIndex")
            ? request.Value("intAttributeValue")
            : Is("float") ? request.Value("floatAttributeValue") : request.Value("stringAttributeValue");
    }

    /// <summary>Writes attributes. Those without a value are deleted.</summary>
    private JsonNode? Write(string player, IEnumerable<string> keys, IEnumerable<JsonNode?> values)
    {
        foreach (var (key, value) in keys.Zip(values).Append((ChangedKey, _clock.Stamp)))
        {
            if (value is null)
                Delete(player, [key]);
            else
                _database.Run($"INSERT OR REPLACE INTO attribute VALUES ({player}, {key}, {Request.Write(value)})");
        }
        return null;
    }

    private JsonObject All(string player)
    {
        JsonObject attributes = Read($"SELECT name, value FROM attribute WHERE player = {player}");
        if (attributes.Count > 0)
            attributes[PlayerKey] = player;                 // a device that takes over the player reads the id here
        return attributes;
    }

    private JsonObject ReadOne(string player, string key) => Read($"SELECT name, value FROM attribute WHERE player = {player} AND name = {key}");

    private JsonObject Read(FormattableString statement) =>
        new(_database.Read(statement, row => KeyValuePair.Create(row.GetString(0), JsonNode.Parse(row.GetString(1)))));

    /// <summary>The answer makes it possible to act as that player, so only the owner of the linkage id gets it.</summary>
    private JsonArray FindPlayer(Request request)
    {
        string linkageId = request.Text(CloudSaveKey);
        if (linkageId == "")
            return [];                                      // otherwise all players without a linkage would be found
        _accounts.DemandOwner(request, linkageId);
        return [.. _database.Read($"SELECT player FROM attribute WHERE name = {CloudSaveKey} AND value = {Request.Write(linkageId)}", row => row.GetString(0))
            .Select(All)];
    }

    /// <summary>
    /// To unlink another player from an account, the caller must be signed in with that account. For his own values, his player id is enough.
    /// </summary>
    private JsonNode? DeleteOne(string player, Request request)
    {
        string key = request.Text("attributeKey");
        if (request.Token != "" && ReadOne(player, CloudSaveKey)[CloudSaveKey] is { } linkageId)
            _accounts.DemandOwner(request, $"{linkageId}");
        return Delete(player, [key]);
    }

    private JsonNode? Delete(string player, IEnumerable<string> keys)
    {
        foreach (string key in keys)
            _database.Run($"DELETE FROM attribute WHERE player = {player} AND name = {key}");
        return null;
    }

    private JsonNode? DeleteAll(string player)
    {
        _database.Run($"DELETE FROM attribute WHERE player = {player}");
        return null;
    }

    private JsonNode? CreatePresent(string player, Request request)
    {
        _database.Run($"INSERT INTO row (kind, player, columns, created_at, updated_at) VALUES ({PresentBox}, {player}, {request.ToString()}, {_clock.Stamp}, {_clock.Stamp})");
        return null;
    }

    private JsonArray ListPresents(string player, Request request) =>
        [.. _database.Read($"SELECT columns FROM row WHERE kind = {PresentBox} AND player = {player} AND columns ->> 'isDeleted' = {request.Number("iReceiveFlg")}",
            row => JsonNode.Parse(row.GetString(0)))];
}
