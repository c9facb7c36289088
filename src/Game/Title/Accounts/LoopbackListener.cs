using System.Collections.Specialized;
using System.Net;
using System.Text;
using System.Web;

namespace Game.Title;

/// <summary>
/// Listens on this machine for the browser's redirect after a sign-in. It runs on its own thread; the caller is notified once, on the main thread. Any other
/// request gets the same page and has no effect.
/// </summary>
internal sealed class LoopbackListener
{
    private static readonly byte[] Page = Encoding.UTF8.GetBytes("""
        <!doctype html><html lang="zh-Hant"><meta charset="utf-8"><title>冬至不在船上</title>
        <body style="display:grid;place-items:center;min-height:90vh;background:#12132C;color:#FFF3DA;font:24px serif"><h1>好了。請回船上去。</h1>
        """);

    private readonly HttpListener _listener = new();
    private readonly World _world = World.Current;
    private readonly string _state;
    private Action<string?>? _callback;

    private LoopbackListener(string address, string state, Action<string?> callback)
    {
        _state = state;
        _callback = callback;
        _listener.Prefixes.Add(address);
        _listener.Start();
    }

    /// <param name="address">With a trailing slash.</param>
    /// <param name="state">The state parameter of the request, which the redirect must return.</param>
    /// <param name="callback">Called with the code, or null if there will be none.</param>
    /// <returns>Null when the port is taken.</returns>
    public static LoopbackListener? Open(string address, string state, Action<string?> callback)
    {
        try
        {
            var listener = new LoopbackListener(address, state, callback);
            _ = Task.Run(listener.ListenerCallback);
            return listener;
        }
        catch (HttpListenerException exception)
        {
            Log.Note($"Cannot listen at {address}: {exception.Message}");
            return null;
        }
    }

    /// <summary>Cancels the sign-in and notifies the caller.</summary>
    public void Abort()
    {
        _listener.Abort();
        NotifyAuthTokenReceived(null);
    }

    private async Task ListenerCallback()
    {
        try
        {
            while (true)
            {
                HttpListenerContext context = await _listener.GetContextAsync().ConfigureAwait(false);
                // Not Request.QueryString: it throws if a page sends a form in an encoding that .NET does not support
                ProcessListenerContext(HttpUtility.ParseQueryString(context.Request.Url?.Query ?? ""));
                await HandleListenerContextResponse(context.Response).ConfigureAwait(false);
            }
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            _world.Post(() => NotifyAuthTokenReceived(null));       // aborted
        }
    }

    /// <summary>Ignores requests without the right state.</summary>
    private void ProcessListenerContext(NameValueCollection query)
    {
        if (query["state"] == _state && (query["code"] ?? query["error"]) is not null)
            _world.Post(() => NotifyAuthTokenReceived(query["code"]));
    }

    private static async Task HandleListenerContextResponse(HttpListenerResponse response)
    {
        response.ContentType = "text/html; charset=utf-8";
        response.ContentLength64 = Page.Length;
        response.KeepAlive = false;                         // otherwise Close reads the rest of the request, which may never end
        try
        {
            await response.OutputStream.WriteAsync(Page).ConfigureAwait(false);
            response.Close();
        }
        catch (HttpListenerException)
        {
            // The client has disconnected. It may have been any page; the redirect may still come
        }
    }

    private void NotifyAuthTokenReceived(string? code)
    {
        Action<string?>? callback = _callback;
        _callback = null;
        callback?.Invoke(code);
    }
}
