namespace Game.Framework;

/// <summary>Reads the time from the headers of a web host's reply.</summary>
public static class InternetTime
{
    private static readonly TimeSpan Longest = TimeSpan.FromSeconds(10);

    public static Task<DateTimeOffset?> GetCurrentTime() => ReadDate(ServerAddresses.Current.ContentHost);

    private static async Task<DateTimeOffset?> ReadDate(string address)
    {
        try
        {
            using var client = new HttpClient(new SocketsHttpHandler { Proxy = new SystemProxy() }) { Timeout = Longest };
            using HttpResponseMessage reply = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
            return reply.IsSuccessStatusCode ? reply.Headers.Date : null;
        }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException)
        {
            return null;
        }
    }
}
