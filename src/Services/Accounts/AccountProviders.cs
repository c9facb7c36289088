using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Services;

/// <summary>
/// Replaces all account providers. Each of them knows the same few people, under its own ids. What a provider's own sign-in dialog would ask on a phone, the
/// game's dialog asks here.
/// </summary>
internal sealed class AccountProviders(IdentityTokens tokens)
{
    private static readonly TimeSpan Lifetime = TimeSpan.FromHours(1);

    private static readonly string[] People = ["小滿", "小滿的姊姊", "碼頭公用"];

    public static JsonArray Accounts => [.. People.Select((name, number) => new JsonObject { ["account"] = number, ["name"] = name })];

    /// <exception cref="Refusal">There is no such endpoint or account.</exception>
    public JsonNode? Answer(string endpoint, Request request) => endpoint switch
    {
        "start-sign-in" => null,
        "list-accounts" => Accounts,
        "choose-account" => Choose(request.Text("provider"), request.Number("account"), request.Text("client")),
        _ => throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{endpoint}\"."),
    };

    /// <summary>A signed token for one of the people.</summary>
    public string IdToken(string provider, int account, string client) => tokens.Sign(new Identity(provider, IdOf(provider, account)), client, Lifetime);

    private static string IdOf(string provider, int account)
    {
        string name = People.ElementAtOrDefault(account) ?? throw Refusal.Of("There is no such account.");
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{provider}/{name}")).AsSpan(0, 12));
    }

    private JsonObject Choose(string provider, int account, string client) => new()
    {
        ["userId"] = IdOf(provider, account),
        ["identityToken"] = IdToken(provider, account, client),
        ["authorizationCode"] = RandomNumberGenerator.GetHexString(32, lowercase: true),
    };
}
