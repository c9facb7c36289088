using System.Collections;
using System.Globalization;
using AngleSharp.Html.Parser;

namespace Game.Framework;

/// <summary>Simple requests for components. Every result comes through a callback, and no exception is thrown.</summary>
public abstract partial class NetworkExtensions : WaitBehaviour
{
    private const double PageLimitSeconds = 5;
    private const double SizeLimitSeconds = 5;

    /// <summary>Adds a date to an address of the content host, so that the host answers and not a cache.</summary>
    public static string WithDate(string url, DateTime now) => $"{url}?date={now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture)}";

    public static double ConvertBytesToMegabytes(long bytes) => bytes / 1024d / 1024d;

    /// <summary>Calls back with true and the text of the answer, or with false and the error.</summary>
    public void SendRequestGetText(string url, Action<bool, string> callback, double timeOutSeconds) =>
        Run(_Get(url, request => callback(request.Error is null, request.Error ?? request.Text), timeOutSeconds));

    /// <summary>
    /// Calls back with the text of a page. If it does not arrive soon, the copy that came with the game is used; if there is none, the callback gets the error.
    /// </summary>
    public void GetTextFromWeb(string url, Action<string> callback) => Run(ReadPage(url, callback));

    /// <summary>The total size of these files in MiB. Files whose size the host does not report count as 0. If it does not answer, the rest do, too.</summary>
    public static IEnumerator _SendRequestGetFileSize(IEnumerable<string> urls, Action<double> dataSize)
    {
        long bytes = 0;
        foreach (string url in urls)
        {
            using WebRequest request = WebRequest.Head(url, SizeLimitSeconds);
            yield return request;
            if (request.Status == 0)
                break;
            bytes += request.ContentLength ?? 0;
        }
        dataSize(ConvertBytesToMegabytes(bytes));
    }

    internal static string PageText(string html)
    {
        string plain = html.Replace("[", "", StringComparison.Ordinal).Replace("]", "", StringComparison.Ordinal);
        string kept = plain.Replace("&", "&amp;", StringComparison.Ordinal);        // signs such as "&lt;" stay as they are written
        string words = new HtmlParser().ParseDocument(kept).Body?.TextContent ?? "";
        return words.Replace("strong", "b", StringComparison.Ordinal).Replace("&nbsp;", "", StringComparison.Ordinal).Replace('@', '＠');
    }

    private static IEnumerator ReadPage(string url, Action<string> callback)
    {
        string? page = null;
        string problem = "";
        yield return _Get(url, request => (page, problem) = (request is { Error: null, Status: 200 } ? request.Text : null, request.Error ?? ""), PageLimitSeconds);
        string host = ServerAddresses.Current.ContentHost;
        if (page is null && host != "" && url.StartsWith(host, StringComparison.Ordinal))
            yield return FileHelper.LoadTextStreamingAsset($"hosts/{url[host.Length..].Split('?', '#')[0]}", copy => page = copy == "" ? null : copy);
        callback(page is null ? problem : PageText(page));
    }

    private static IEnumerator _Get(string url, Action<WebRequest>? callback, double timeOutSeconds)
    {
        using WebRequest request = WebRequest.Get(url, timeOutSeconds);
        yield return request;
        callback?.Invoke(request);
    }
}
