using System.Globalization;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Connections.Features;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using BadHttpRequestException = Microsoft.AspNetCore.Http.BadHttpRequestException;

namespace Services;

/// <summary>
/// Back end, sign-in, content host and bundle host under one address: POST requests go to an API, GET requests return files. It uses Kestrel without the
/// generic host, which would nearly double the time of every start of the game.
/// </summary>
internal sealed class WebServer : IHttpApplication<HttpContext>, IAsyncDisposable
{
    /// <summary>The folder for this game's bundles, according to the version table.</summary>
    private const string BundlePath = "/bundles/1/Android";

    private const string Bearer = "Bearer ";

    /// <summary>Longer than any sign-in request. Requests without a key can come from any web page that the player has open.</summary>
    private const int MostLettersWithoutKey = 8192;

    /// <summary>
    /// Each connection uses one of the files that a process may have open, of which some systems allow 4096. If there are none left, the process crashes.
    /// </summary>
    private const int MostConnections = 3000;

    private static readonly TimeSpan LongestStop = TimeSpan.FromSeconds(1);

    private readonly IFileProvider _files;
    private readonly IFileProvider _bundles;
    private readonly ServerClock _clock;
    private readonly FaultInjection _faults;
    private readonly Action<Exception> _failed;
    private readonly Dictionary<string, (string Key, Func<string, Request, JsonNode?> Answer)> _apis;
    private readonly SignIn _signIn = new();
    private readonly IdentityTokens _tokens;
    private readonly IdentityProvider _identity;
    private readonly KestrelServer _server;

    public WebServer(ServerOptions options, ApiKeys keys, ServerClock clock, FaultInjection faults, Database database)
    {
        _files = FilesIn(options.Files);
        _bundles = FilesIn(options.Bundles);
        _clock = clock;
        _faults = faults;
        _failed = options.Failed;
        _tokens = new IdentityTokens(clock);
        var providers = new AccountProviders(_tokens);
        _identity = new IdentityProvider(providers, clock);
        var gameServices = new GameServicesApi(database, _tokens);
        var tables = new TableApi(database, clock, new News(options.Files), _signIn, gameServices);
        _apis = new Dictionary<string, (string, Func<string, Request, JsonNode?>)>
        {
            ["/table"] = (keys.Table, tables.Answer),
            ["/test"] = (keys.Test, tables.Answer),
            ["/key-value"] = (keys.KeyValue, new KeyValueApi(database, clock, gameServices).Answer),
            ["/accounts"] = (keys.KeyValue, providers.Answer),
            ["/game-services"] = (keys.KeyValue, gameServices.Answer),
            ["/control"] = (keys.Table, Control),
        };
        var settings = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxConcurrentConnections = MostConnections } };
        settings.Listen(options.Address, options.Port, listen => listen.Protocols = HttpProtocols.Http1);
        var transport = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        _server = new KestrelServer(Options.Create(settings), transport, NullLoggerFactory.Instance);
    }

    /// <summary>Raised for every call, with its name and body, before it is answered.</summary>
    public event Action<string, string>? CallReceived;

    /// <summary>Returns its address, which ends in a slash.</summary>
    public async Task<string> Start()
    {
        await _server.StartAsync(this, CancellationToken.None).ConfigureAwait(false);
        return _server.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.Single() + "/";
    }

    /// <summary>Opens the database, and makes sure that the code for the first real call is compiled.</summary>
    public void WarmUp()
    {
        try
        {
            _apis["/table"].Answer("connect-test", new Request([]));
        }
        catch (Exception exception) when (Database.IsOfDisk(exception))
        {
            // Each call tries again: the disk may have room by then
        }
    }

    public async ValueTask DisposeAsync()
    {
        using var limit = new CancellationTokenSource(LongestStop);
        await _server.StopAsync(limit.Token).ConfigureAwait(false);
        _server.Dispose();
        _tokens.Dispose();
    }

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }

    public async Task ProcessRequestAsync(HttpContext context)
    {
        context.Response.Headers.Date = _clock.UtcNow.ToString("R", CultureInfo.InvariantCulture);
        try
        {
            await Answer(context).ConfigureAwait(false);
        }
        catch (Refusal refusal)
        {
            await Refuse(context, refusal.Status, refusal.Message).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is JsonException or FormatException or OverflowException)
        {
            await Refuse(context, StatusCodes.Status400BadRequest, exception.Message).ConfigureAwait(false);
        }
        catch (Exception exception) when (exception is BadHttpRequestException or ConnectionResetException or OperationCanceledException)
        {
            context.Abort();                                // the client has closed the connection in the middle of a request
        }
        catch (Exception exception) when (Database.IsOfDisk(exception))
        {
            await Refuse(context, StatusCodes.Status507InsufficientStorage, exception.Message).ConfigureAwait(false);
        }
        catch (Exception exception)
        {
            _failed(exception);
            await Refuse(context, StatusCodes.Status500InternalServerError, exception.Message).ConfigureAwait(false);
        }
    }

    private static IFileProvider FilesIn(string folder) =>
        Directory.Exists(folder) ? new PhysicalFileProvider(Path.GetFullPath(folder)) : new NullFileProvider();

    private async Task Answer(HttpContext context)
    {
        if (HttpMethods.IsOptions(context.Request.Method))      // its path may be a mere "*"
        {
            context.Response.Headers.Allow = "GET, HEAD, POST";
            return;
        }
        if (HttpMethods.IsConnect(context.Request.Method))
            throw new Refusal(StatusCodes.Status405MethodNotAllowed, "This is not a proxy.");
        string path = context.Request.Path.Value!;
        int last = path.LastIndexOf('/');
        string folder = path[..last];
        string call = path[(last + 1)..];
        string body = await ReadBody(context, folder).ConfigureAwait(false);
        CallReceived?.Invoke(call, body);
        Outcome outcome = await _faults.Apply(call, HasGone(context)).ConfigureAwait(false);
        switch (outcome)
        {
            case Outcome.Fail:
                throw new Refusal(StatusCodes.Status500InternalServerError, $"\"{call}\" is set to fail.");
            case Outcome.Drop:
                context.Abort();
                return;
        }
        if (outcome == Outcome.Lose)
        {
            if (_apis.ContainsKey(folder))
                CallApi(context, folder, call, body);
            context.Abort();
        }
        else if (_faults.TextOf(call) is { } text)
            await context.Response.WriteAsync(text).ConfigureAwait(false);
        else if (folder == "/identity" && call == "accounts")
            await Write(context, StatusCodes.Status200OK, AccountProviders.Accounts).ConfigureAwait(false);
        else if (folder == "/identity" && call == "choose")
            context.Response.Redirect(_identity.Choose(context.Request.Query));
        else if (!HttpMethods.IsPost(context.Request.Method))
            await SendFile(context, folder, call).ConfigureAwait(false);
        else if (folder == "/sign-in")
            await SendTokens(context, _signIn.Exchange(body)).ConfigureAwait(false);
        else if (folder == "/identity")
            await SendTokens(context, _identity.Exchange(body)).ConfigureAwait(false);
        else
            await Write(context, StatusCodes.Status200OK, CallApi(context, folder, call, body)).ConfigureAwait(false);
    }

    /// <summary>
    /// Reads the whole body if the client has the key, otherwise only its beginning: many long ones at the same time would use up all memory.
    /// </summary>
    private async Task<string> ReadBody(HttpContext context, string folder)
    {
        using var reader = new StreamReader(context.Request.Body);
        if (_apis.TryGetValue(folder, out var api) && HasKey(context, api.Key))
            return await reader.ReadToEndAsync().ConfigureAwait(false);
        char[] beginning = new char[MostLettersWithoutKey];
        return new string(beginning, 0, await reader.ReadBlockAsync(beginning).ConfigureAwait(false));
    }

    private static bool HasKey(HttpContext context, string key) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes($"{context.Request.Headers["x-api-key"]}"), Encoding.UTF8.GetBytes(key));

    /// <summary>Returns a check whether the client has given up and closed the connection. Nothing else can arrive on it while the client waits.</summary>
    private static Func<bool> HasGone(HttpContext context)
    {
        Socket socket = context.Features.GetRequiredFeature<IConnectionSocketFeature>().Socket;
        return () =>
        {
            try
            {
                return socket.Poll(0, SelectMode.SelectRead) && socket.Available == 0;
            }
            catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
            {
                return true;
            }
        };
    }

    private JsonNode? CallApi(HttpContext context, string folder, string call, string body)
    {
        if (!_apis.TryGetValue(folder, out (string Key, Func<string, Request, JsonNode?> Answer) api))
            throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{folder}\".");
        if (!HasKey(context, api.Key))
            throw new Refusal(StatusCodes.Status403Forbidden, "Forbidden");
        JsonObject record = JsonNode.Parse(body) as JsonObject ?? throw Refusal.Of("The body is not a JSON object.");
        string token = $"{context.Request.Headers.Authorization}";
        return api.Answer(call, new Request(record)
        {
            Name = $"{context.Request.Headers["x-request-id"]}",
            Token = token.StartsWith(Bearer, StringComparison.Ordinal) ? token[Bearer.Length..] : "",
        });
    }

    /// <summary>
    /// Simulates faults and changes the date, for games that share separately running servers. A game with the servers in its own process does this directly.
    /// </summary>
    private JsonNode? Control(string call, Request request)
    {
        if (call == "order")
            _faults.Set(request.Text("call"), request.Text("how"));
        else if (call == "shift-date")
            _clock.Shift(TimeSpan.Parse(request.Text("by"), CultureInfo.InvariantCulture));
        else
            throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{call}\".");
        return null;
    }

    private static Task SendTokens(HttpContext context, (int Status, JsonObject Tokens) answer) => Write(context, answer.Status, answer.Tokens);

    private async Task SendFile(HttpContext context, string folder, string name)
    {
        if (folder == "" && name == "")                     // for clients that only need the date, or check whether the server is running
            return;
        IFileInfo file = folder == BundlePath ? _bundles.GetFileInfo(name) : _files.GetFileInfo($"{folder}/{name}");
        if (!file.Exists && _files.GetFileInfo($"{folder}/{name}.html") is { Exists: true } page)
        {
            file = page;
            context.Response.ContentType = "text/html; charset=utf-8";
        }
        if (!file.Exists)
            throw new Refusal(StatusCodes.Status404NotFound, $"There is no \"{folder}/{name}\".");
        context.Response.ContentLength = file.Length;
        if (!HttpMethods.IsHead(context.Request.Method))
            await context.Response.SendFileAsync(file, context.RequestAborted).ConfigureAwait(false);
    }

    private static Task Refuse(HttpContext context, int status, string message) =>
        context.Response.HasStarted ? Task.CompletedTask : Write(context, status, new JsonObject { ["message"] = message });

    private static async Task Write(HttpContext context, int status, JsonNode? answer)
    {
        byte[] bytes = answer is null ? [] : Encoding.UTF8.GetBytes(Request.Write(answer));
        context.Response.StatusCode = status;
        context.Response.ContentType = "application/json; charset=utf-8";
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes).ConfigureAwait(false);
    }
}
