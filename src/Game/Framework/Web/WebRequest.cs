using System.Diagnostics;
using System.Net;
using System.Text;

namespace Game.Framework;

/// <summary>
/// A request that runs on a worker and is polled once per frame. It never throws: every failure is reported as <see cref="Error"/>. It has a timeout by the
/// game's clock; a download has one for each part. A request that blocks a frame times out after ten seconds.
/// </summary>
public sealed class WebRequest : IWait, IDisposable
{
    public const double UsualLimitSeconds = 60;
    private const double LimitInOneFrameSeconds = 10;
    private const double SilenceLimitSeconds = 20;

    /// <summary>Far more than any table or save needs. The limit is there because a server could pack gigabytes into a small answer.</summary>
    private const long MostBytesInMemory = 100_000_000;

    private static readonly HttpClient Client = new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All, Proxy = new SystemProxy() })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource _cancel = new();
    private readonly Stopwatch _wallClock = Stopwatch.StartNew();
    private readonly long _frame = Clock.Frame;
    private readonly double _limit;
    private readonly Task _work;
    private double _since = Clock.RealTime;             // when it started, or when the last part of its file arrived
    private long _received;
    private long _lastReceived;
    private string? _text;

    private WebRequest(HttpRequestMessage message, string? file, double? limitSeconds)
    {
        _limit = limitSeconds ?? double.PositiveInfinity;
        _work = Work.Run(() => Send(message, file, _cancel.Token));
    }

    /// <summary>Null if the server has answered with a success.</summary>
    public string? Error { get; private set; }

    /// <summary>The status code of the answer; 0 if there is none.</summary>
    public int Status { get; private set; }

    /// <summary>The body of the answer, whether it was a success or not.</summary>
    public byte[] Data { get; private set; } = [];

    public string Text => _text ??= Encoding.UTF8.GetString(Data).TrimStart('\uFEFF');

    public long? ContentLength { get; private set; }

    /// <summary>The fraction of the file that has arrived.</summary>
    public float Progress { get; private set; }

    public bool IsOver
    {
        get
        {
            if (_work.IsCompleted)
                return true;
            long received = Interlocked.Read(ref _received);
            if (received > _lastReceived)
                (_lastReceived, _since) = (received, Clock.RealTime);
            double limit = _limit;
            bool hangs = false;
            if (Clock.Frame == _frame)                  // the caller blocks a frame to wait for it
            {
                Work.Linger(_work);
                limit = Math.Min(limit, LimitInOneFrameSeconds);
                hangs = _wallClock.Elapsed.TotalSeconds > UsualLimitSeconds;      // the game's clock may be controlled by hand and stand still
            }
            if (!hangs && Clock.RealTime - _since <= limit)
                return _work.IsCompleted;
            _cancel.Cancel();
            _work.Wait();
            return true;
        }
    }

    public static WebRequest Get(string url, double? limitSeconds = UsualLimitSeconds) => new(Message(HttpMethod.Get, url), null, limitSeconds);

    public static WebRequest Head(string url, double? limitSeconds = UsualLimitSeconds) => new(Message(HttpMethod.Head, url), null, limitSeconds);

    /// <summary>Writes the answer to a file. A download may take any time, as long as data keeps arriving.</summary>
    public static WebRequest Download(string url, string file) => new(Message(HttpMethod.Get, url), file, SilenceLimitSeconds);

    public static WebRequest Post(string url, string body, string contentType, IEnumerable<(string Name, string Value)> headers,
        double? limitSeconds = UsualLimitSeconds)
    {
        var content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
        content.Headers.TryAddWithoutValidation("Content-Type", contentType);
        return Post(url, content, headers, limitSeconds);
    }

    /// <summary>For files, and for forms that contain files.</summary>
    public static WebRequest Post(string url, HttpContent content, IEnumerable<(string Name, string Value)> headers, double? limitSeconds = UsualLimitSeconds)
    {
        HttpRequestMessage message = Message(HttpMethod.Post, url);
        message.Content = content;
        foreach ((string name, string value) in headers)
            message.Headers.TryAddWithoutValidation(name, value);
        return new WebRequest(message, null, limitSeconds);
    }

    public void Dispose() => _cancel.Cancel();

    private static HttpRequestMessage Message(HttpMethod method, string url) => new(method, Uri.TryCreate(url, UriKind.Absolute, out Uri? uri) ? uri : null);

    private async Task Send(HttpRequestMessage message, string? file, CancellationToken cancel)
    {
        try
        {
            using HttpRequestMessage sent = message;
            using HttpResponseMessage reply = await Client.SendAsync(sent, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
            Status = (int)reply.StatusCode;
            ContentLength = reply.Content.Headers.ContentLength;
            if (!reply.IsSuccessStatusCode)
                Error = $"HTTP/1.1 {Status} {reply.ReasonPhrase}";
            if (sent.Method == HttpMethod.Head)
                return;                                 // it has no body, but the length of the file in its header could exceed the limit below
            if (file is null)
            {
                await reply.Content.LoadIntoBufferAsync(MostBytesInMemory, cancel).ConfigureAwait(false);
                Data = await reply.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false);
            }
            else if (Error is null)
                await Save(reply, file, cancel).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            Error = "Request timeout";
        }
        catch (Exception exception) when (exception is HttpRequestException or InvalidOperationException or NotSupportedException or InvalidDataException)
        {
            Error = exception.Message;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Error = $"Unable to write data: {exception.Message}";
        }
    }

    private async Task Save(HttpResponseMessage reply, string file, CancellationToken cancel)
    {
        using Stream from = await reply.Content.ReadAsStreamAsync(cancel).ConfigureAwait(false);
        using FileStream to = File.Create(file);
        byte[] buffer = new byte[81920];
        int read;
        while ((read = await Read(from, buffer, cancel).ConfigureAwait(false)) > 0)
        {
            await to.WriteAsync(buffer.AsMemory(0, read), cancel).ConfigureAwait(false);
            long received = Interlocked.Add(ref _received, read);
            if (ContentLength is > 0)
                Progress = received / (float)ContentLength.Value;
        }
        Progress = 1f;
    }

    /// <summary>Both the connection and the disk throw IOExceptions. Those of the connection are converted, to tell them apart.</summary>
    private static async Task<int> Read(Stream from, byte[] buffer, CancellationToken cancel)
    {
        try
        {
            return await from.ReadAsync(buffer, cancel).ConfigureAwait(false);
        }
        catch (IOException exception)
        {
            throw new HttpRequestException(exception.Message, exception);
        }
    }
}
