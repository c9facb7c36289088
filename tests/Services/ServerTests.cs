using System.Collections.Concurrent;
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Services;

namespace Tests;

/// <summary>Real servers on free ports, with a clock that the test controls.</summary>
public abstract class ServerTests : IAsyncLifetime
{
    private readonly ConcurrentQueue<Exception> _failures = new();

    protected string Folder { get; } = Directory.CreateTempSubdirectory("servers").FullName;

    protected ManualTime Time { get; } = new();

    protected HttpClient Client { get; } = new();

    protected GameServers Servers { get; private set; } = null!;

    public virtual async Task InitializeAsync() => await Start();

    public async Task DisposeAsync()
    {
        await Servers.DisposeAsync();
        Client.Dispose();
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(_failures);
    }

    protected async Task Restart()
    {
        await Servers.DisposeAsync();
        await Start();
    }

    /// <summary>Sends a request like the game: the record as JSON, and the key in a header. Returns the parsed answer, or null if it is empty.</summary>
    protected async Task<JsonNode?> Ask(string api, string endpoint, object record, string token = "")
    {
        (HttpStatusCode status, string text) = await Post(api + endpoint, JsonSerializer.Serialize(record), KeyOf(api), token);
        Assert.True(status == HttpStatusCode.OK, $"{endpoint}: {status} {text}");
        return text == "" ? null : JsonNode.Parse(text);
    }

    protected Task<JsonNode?> AskTable(string endpoint, object record) => Ask(Servers.Access.TableApi, endpoint, record);

    /// <summary>Returns the content of the answer's "body".</summary>
    protected async Task<JsonNode> AskKeyValue(string endpoint, object record, string token = "") =>
        JsonNode.Parse((string)(await Ask(Servers.Access.KeyValueApi, endpoint, record, token))!["body"]!)!;

    /// <summary>Signs in with one of a provider's accounts. The token proves that to the other servers.</summary>
    protected async Task<(string Id, string Token)> ChooseAccount(string provider, int account)
    {
        JsonNode chosen = (await Ask(Servers.Access.Accounts, "choose-account", new { provider, account, client = "game" }))!;
        return ((string)chosen["userId"]!, (string)chosen["identityToken"]!);
    }

    protected async Task<(HttpStatusCode Status, string Text)> Post(string address, string body, string apiKey, string token = "")
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(body) };
        request.Headers.Add("x-api-key", apiKey);
        if (token != "")
            request.Headers.Add("Authorization", $"Bearer {token}");
        using HttpResponseMessage reply = await Client.SendAsync(request);
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }

    protected string KeyOf(string api) =>
        api == Servers.Access.KeyValueApi || api == Servers.Access.Accounts || api == Servers.Access.GameServices ? Servers.Access.KeyValueApiKey
        : api == Servers.Access.TestApi ? Servers.Access.TestApiKey : Servers.Access.ApiKey;

    private async Task Start() => Servers = await GameServers.Start(new ServerOptions
    {
        Data = Path.Combine(Folder, "data"),
        Files = Path.Combine(Folder, "files"),
        Bundles = Path.Combine(Folder, "bundles"),
        Time = Time,
        Failed = _failures.Enqueue,
    });
}
