using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.Primitives;

namespace Services;

/// <summary>
/// A small OpenID Connect provider for a browser. The player chooses an account on a page, the browser takes a code back to the game, which listens on the same
/// machine, and the game exchanges it for tokens. Only the game that started the sign-in knows the verifier (PKCE), so a code alone is worthless.
/// </summary>
internal sealed class IdentityProvider(AccountProviders accounts, ServerClock clock)
{
    /// <summary>The name under which the game services know it.</summary>
    private const string Name = "oidc-pier";

    /// <summary>Anybody can request any number of codes. Most are exchanged at once, and the oldest are deleted.</summary>
    private const int MostCodes = 1000;

    private static readonly TimeSpan CodeLifetime = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<string, Grant> _codes = new();
    private readonly ConcurrentQueue<string> _given = new();

    /// <summary>Called when the player has chosen an account, or none. Returns the address to which the browser is redirected.</summary>
    /// <exception cref="Refusal">The game has asked for something else than a code, or wants it sent to another machine.</exception>
    public string Choose(IQueryCollection query)
    {
        string redirect = $"{query["redirect_uri"]}";
        if (!Uri.TryCreate(redirect, UriKind.Absolute, out Uri? address) || address is not { Scheme: "http", IsLoopback: true })
            throw Refusal.Of("redirect_uri must be on this machine.");
        if (query["response_type"] != "code" || query["code_challenge_method"] != "S256" || query["code_challenge"] == "")
            throw Refusal.Of("Only codes with an S256 challenge are supported.");
        string answer = "error";
        string value = "access_denied";
        if (int.TryParse(query["account"], CultureInfo.InvariantCulture, out int account))
        {
            answer = "code";
            value = RandomNumberGenerator.GetHexString(32, lowercase: true);
            string client = $"{query["client_id"]}";
            _codes[value] = new Grant(accounts.IdToken(Name, account, client), client, redirect, $"{query["code_challenge"]}", clock.UtcNow + CodeLifetime);
            _given.Enqueue(value);
            if (_given.Count > MostCodes && _given.TryDequeue(out string? oldest))
                _codes.TryRemove(oldest, out _);
        }
        return QueryHelpers.AddQueryString(address.AbsoluteUri, new Dictionary<string, string?> { [answer] = value, ["state"] = query["state"] });
    }

    /// <param name="form">The fields as a web page would send them.</param>
    public (int Status, JsonObject Answer) Exchange(string form)
    {
        Dictionary<string, StringValues> fields = QueryHelpers.ParseQuery(form);
        string Field(string name) => fields.GetValueOrDefault(name).ToString();

        if (Field("grant_type") != "authorization_code")
            return (StatusCodes.Status400BadRequest, new JsonObject { ["error"] = "unsupported_grant_type" });
        string challenge = Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(Field("code_verifier"))));
        bool isGiven = _codes.TryRemove(Field("code"), out Grant? grant) && grant.Until > clock.UtcNow
            && (grant.Client, grant.Redirect, grant.Challenge) == (Field("client_id"), Field("redirect_uri"), challenge);
        return isGiven
            ? (StatusCodes.Status200OK, new JsonObject { ["id_token"] = grant!.IdToken, ["token_type"] = "Bearer" })
            : (StatusCodes.Status400BadRequest, new JsonObject { ["error"] = "invalid_grant" });
    }

    private sealed record Grant(string IdToken, string Client, string Redirect, string Challenge, DateTimeOffset Until);
}
