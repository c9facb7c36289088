using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Services;

/// <summary>
/// The game services: a player signs in, with an external account or anonymously, and can keep a copy of his save here, as one text for each saved value.
/// </summary>
internal sealed class GameServicesApi
{
    private const string OwnProvider = "game-services";
    private const int IdLength = 28;
    private const int LongestKey = 255;

    private static readonly TimeSpan SessionLifetime = TimeSpan.FromDays(30);

    private readonly Database _database;
    private readonly IdentityTokens _tokens;
    private readonly Dictionary<string, Func<Request, JsonNode?>> _endpoints;

    public GameServicesApi(Database database, IdentityTokens tokens)
    {
        _database = database;
        _tokens = tokens;
        _endpoints = new Dictionary<string, Func<Request, JsonNode?>>
        {
            ["sign-in-with-token"] = SignIn,
            ["sign-in-anonymously"] = _ => Session(NewPlayer()),
            ["link-with-token"] = Link,
            ["load-entries"] = request => Load(PlayerOf(request), request),
            ["save-entries"] = request => Save(PlayerOf(request), request),
            ["delete-entry"] = request => Delete(PlayerOf(request), request.Text("key")),
        };
    }

    /// <exception cref="Refusal">There is no such endpoint, or nobody is signed in.</exception>
    public JsonNode? Answer(string endpoint, Request request) => _endpoints.TryGetValue(endpoint, out Func<Request, JsonNode?>? answer)
        ? _database.Together(() => answer(request))
        : throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{endpoint}\".");

    /// <summary>
    /// A linkage id is the id of an account, or that of its player here. It is not secret, so the caller has to prove that he owns the account.
    /// </summary>
    /// <exception cref="Refusal">The caller has not proved that.</exception>
    public void DemandOwner(Request request, string linkageId)
    {
        if (_tokens.Read(request.Token) is not { } identity || identity.Subject != linkageId && FindPlayer(identity) != linkageId)
            throw new Refusal(StatusCodes.Status403Forbidden, "This account belongs to somebody else.");
    }

    private static string NewPlayer() => RandomNumberGenerator.GetHexString(IdLength, lowercase: true);

    private JsonObject SignIn(Request request)
    {
        Identity identity = VerifiedIdentity(request);
        string? player = FindPlayer(identity);
        if (player is null)
        {
            player = NewPlayer();
            AddLink(identity, player);
        }
        return Session(player);
    }

    private JsonNode? Link(Request request)
    {
        Identity identity = VerifiedIdentity(request);
        if (FindPlayer(identity) is not null)
            throw new Refusal(StatusCodes.Status409Conflict, "This account is already linked.");
        AddLink(identity, PlayerOf(request));
        return null;
    }

    private Identity VerifiedIdentity(Request request) => _tokens.Read(request.Text("token")) is { } identity && identity.Provider == request.Text("provider")
        ? identity
        : throw new Refusal(StatusCodes.Status401Unauthorized, "The token for this account is not valid.");

    private string? FindPlayer(Identity identity) => _database.Read(
        $"SELECT player FROM identity WHERE provider = {identity.Provider} AND subject = {identity.Subject}", row => row.GetString(0)).FirstOrDefault();

    private void AddLink(Identity identity, string player) => _database.Run($"INSERT INTO identity VALUES ({identity.Provider}, {identity.Subject}, {player})");

    private JsonObject Session(string player) => new()
    {
        ["playerId"] = player,
        ["session"] = _tokens.Sign(new Identity(OwnProvider, player), OwnProvider, SessionLifetime),
    };

    private string PlayerOf(Request request) => _tokens.Read(request.Token) is { Provider: OwnProvider } session
        ? session.Subject
        : throw new Refusal(StatusCodes.Status401Unauthorized, "The session is missing or not valid.");

    /// <summary>Returns the entries with these names, or all of them.</summary>
    private JsonObject Load(string player, Request request)
    {
        string[] keys = request.Texts("keys");
        return new JsonObject(_database.Read($"SELECT name, value FROM entry WHERE player = {player}", row => KeyValuePair.Create(row.GetString(0), row.GetString(1)))
            .Where(entry => keys.Length == 0 || keys.Contains(entry.Key))
            .Select(entry => KeyValuePair.Create(entry.Key, (JsonNode?)entry.Value)));
    }

    private JsonNode? Save(string player, Request request)
    {
        JsonObject entries = request.Value("entries") as JsonObject ?? throw Refusal.Of("The entries are missing.");
        foreach ((string key, JsonNode? value) in entries)
        {
            if (key.Length is 0 or > LongestKey)
                throw new Refusal(StatusCodes.Status422UnprocessableEntity, $"\"{key}\" is not a valid key.");
            _database.Run($"INSERT OR REPLACE INTO entry VALUES ({player}, {key}, {$"{value}"})");
        }
        return null;
    }

    private JsonNode? Delete(string player, string key)
    {
        _database.Run($"DELETE FROM entry WHERE player = {player} AND name = {key}");
        return null;
    }
}
