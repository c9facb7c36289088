using System.Buffers.Text;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tests;

public sealed class AccountTests : ServerTests
{
    private const string Verifier = "a-verifier-that-only-the-game-knows-0123456789";
    private const string Redirect = "http://localhost:9/callback";

    private static readonly HttpClient Browser = new(new HttpClientHandler { AllowAutoRedirect = false });

    private static readonly JsonSerializerOptions Readable = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>A linkage id is not secret, but gives access to a whole save.</summary>
    [Fact]
    public async Task OnlyItsOwnerFindsOrUnlinksASaveByItsAccount()
    {
        (string id, string token) = await ChooseAccount("OpenIDConnect", 0);
        (_, string stranger) = await ChooseAccount("OpenIDConnect", 1);
        await AskKeyValue("update-user-key-value-data", new { string_User_ID = "aB3dE6gH", attributeKey = "string_CloudSaveId", stringAttributeValue = id });

        Task<HttpStatusCode> Find(string by) => Status(Servers.Access.KeyValueApi, "get-user-data-by-cloud-save-id", new { string_CloudSaveId = id }, by);
        Task<HttpStatusCode> Untie(string by) => Status(Servers.Access.KeyValueApi, "delete-user-key-value-data", new { string_User_ID = "aB3dE6gH", attributeKey = "string_CloudSaveId" }, by);

        string forged = token[..^3] + (token.EndsWith("AAA", StringComparison.Ordinal) ? "BBB" : "AAA");
        foreach (string wrong in (string[])["", "x", "a.b.c", stranger, forged])
            Assert.Equal(HttpStatusCode.Forbidden, await Find(wrong));
        Assert.Equal(HttpStatusCode.Forbidden, await Untie(stranger));
        Assert.Equal(HttpStatusCode.Forbidden, (await Post(Servers.Access.TableApi + "get-user-data-by-cloudsaveid", $$"""{"cloudSaveId":"{{id}}"}""", Servers.Access.ApiKey, stranger)).Status);
        Assert.Equal(HttpStatusCode.OK, await Find(token));
        Time.Advance(TimeSpan.FromMinutes(61));
        Assert.Equal(HttpStatusCode.Forbidden, await Find(token));
        (_, token) = await ChooseAccount("OpenIDConnect", 0);
        Assert.Equal(HttpStatusCode.OK, await Untie(token));
    }

    [Fact]
    public async Task AnAccountOpensTheSamePlayerAndHisEntriesEverywhere()
    {
        (_, string token) = await ChooseAccount("AppleID", 0);
        (string player, string session) = await SignIn("AppleID", token);
        await AskServices("save-entries", new { entries = new { int_A = "7", string_B = "春分" } }, session);
        await AskServices("delete-entry", new { key = "int_A" }, session);
        Assert.Equal(HttpStatusCode.Unauthorized, await Status(Servers.Access.GameServices, "load-entries", new { }, token));           // not a session's token
        Assert.Equal(HttpStatusCode.Unauthorized, await Status(Servers.Access.GameServices, "sign-in-with-token", new { provider = "GoogleAccount", token }, ""));

        (_, token) = await ChooseAccount("AppleID", 0);
        (string again, session) = await SignIn("AppleID", token);
        Assert.Equal(player, again);
        Assert.Equal("""{"string_B":"春分"}""", (await AskServices("load-entries", new { keys = Array.Empty<string>() }, session))!.ToJsonString(Readable));
        (_, string other) = await ChooseAccount("AppleID", 1);
        Assert.Equal(HttpStatusCode.OK, await Status(Servers.Access.GameServices, "link-with-token", new { provider = "AppleID", token = other }, session));
        Assert.Equal(HttpStatusCode.Conflict, await Status(Servers.Access.GameServices, "link-with-token", new { provider = "AppleID", token = other }, session));
        Assert.Equal(player, (await SignIn("AppleID", other)).Player);
    }

    /// <summary>The code can be used once, and only by the game that has requested it.</summary>
    [Theory]
    [InlineData(Verifier, Redirect, "game", HttpStatusCode.OK)]
    [InlineData("another", Redirect, "game", HttpStatusCode.BadRequest)]
    [InlineData(Verifier, "http://localhost:10/callback", "game", HttpStatusCode.BadRequest)]
    [InlineData(Verifier, Redirect, "somebody", HttpStatusCode.BadRequest)]
    public async Task ACodeFromTheBrowserBecomesATokenOnce(string verifier, string redirect, string client, HttpStatusCode expected)
    {
        Uri back = (await Browse($"account=1&redirect_uri={Redirect}"))!;
        Assert.StartsWith($"{Redirect}?code=", back.AbsoluteUri, StringComparison.Ordinal);
        Assert.EndsWith("&state=s", back.Query, StringComparison.Ordinal);
        Assert.Equal(expected, await Exchange(back, verifier, redirect, client));
        Assert.Equal(HttpStatusCode.BadRequest, await Exchange(back, verifier, redirect, client));
    }

    /// <summary>Any web page can request any number of codes, and each of them is kept in memory.</summary>
    [Fact]
    public async Task OnlyTheLatestCodesAreKept()
    {
        var given = new List<Uri>();
        for (int i = 0; i <= 1000; i++)
            given.Add((await Browse($"account=1&redirect_uri={Redirect}"))!);
        Assert.Equal(HttpStatusCode.BadRequest, await Exchange(given[0]));
        Assert.Equal(HttpStatusCode.OK, await Exchange(given[1]));
        Assert.Equal(HttpStatusCode.OK, await Exchange(given[^1]));
    }

    [Fact]
    public async Task NoCodeIsSentToAnotherMachine()
    {
        Assert.Null(await Browse("account=1&redirect_uri=http://example.com/callback"));
        Assert.Equal("?error=access_denied&state=s", (await Browse($"account=&redirect_uri={Redirect}"))!.Query);
        Assert.Equal("/%E5%A5%BD", (await Browse("account=&redirect_uri=http://localhost:9/好"))!.AbsolutePath);
    }

    /// <summary>Returns the address to which the page sends the browser after the player's choice.</summary>
    private async Task<Uri?> Browse(string query)
    {
        string challenge = Base64Url.EncodeToString(SHA256.HashData(Encoding.ASCII.GetBytes(Verifier)));
        using HttpResponseMessage reply = await Browser.GetAsync(
            $"{Servers.Access.IdentityProvider}choose?client_id=game&response_type=code&state=s&code_challenge_method=S256&code_challenge={challenge}&{query}");
        return reply.Headers.Location;
    }

    private async Task<HttpStatusCode> Exchange(Uri back, string verifier = Verifier, string redirect = Redirect, string client = "game")
    {
        using var form = new FormUrlEncodedContent(new Dictionary<string, string>
        {
            ["client_id"] = client, ["code"] = back.Query["?code=".Length..back.Query.IndexOf('&')], ["code_verifier"] = verifier,
            ["grant_type"] = "authorization_code", ["redirect_uri"] = redirect,
        });
        using HttpResponseMessage reply = await Client.PostAsync(Servers.Access.IdentityProvider + "token", form);
        return reply.StatusCode;
    }

    private async Task<(string Player, string Session)> SignIn(string provider, string token)
    {
        JsonNode session = (await AskServices("sign-in-with-token", new { provider, token }, ""))!;
        return ((string)session["playerId"]!, (string)session["session"]!);
    }

    private Task<JsonNode?> AskServices(string endpoint, object body, string session) => Ask(Servers.Access.GameServices, endpoint, body, session);

    private async Task<HttpStatusCode> Status(string api, string endpoint, object body, string token) =>
        (await Post(api + endpoint, JsonSerializer.Serialize(body), Servers.Access.KeyValueApiKey, token)).Status;
}
