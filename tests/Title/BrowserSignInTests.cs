using System.Net;
using System.Net.Sockets;
using Game.Title;

namespace Tests;

/// <summary>Signing in with a browser, which is simulated by a simple client.</summary>
public sealed class BrowserSignInTests : GameOnServers
{
    private readonly HttpClient _browser = new();

    private static string Page => Device.Current.Requests.Last(request => request.StartsWith("open ", StringComparison.Ordinal))["open ".Length..];

    [Fact]
    public void TheChosenAccountOpensTheGameServices()
    {
        OpenIdConnectManager manager = Begin();
        bool? isSignedIn = null;
        manager.OpenIDConnectSingIn(result => isSignedIn = result);
        Assert.Contains("小滿", Visit(new Uri(new Uri(Page), "accounts").AbsoluteUri), StringComparison.Ordinal);
        string back = $"http://localhost:{manager.redirectPort}/callback";
        Visit($"{back}/favicon.ico");
        Visit($"{back}?code=stolen&state=guessed");
        for (int i = 0; i < 10; i++)
        {
            using var hasty = new TcpClient("localhost", manager.redirectPort);
            hasty.GetStream().Write("GET /callback HTTP/1.1\r\nHost: localhost\r\n\r\n"u8);
            hasty.Client.Close(0);                          // the page was closed before it had loaded
        }
        SendEndlessForm(manager.redirectPort);
        Wait(1);
        Assert.Null(isSignedIn);
        Visit(Page.Replace("/authorize?", "/choose?account=0&", StringComparison.Ordinal));
        Until(() => isSignedIn is not null);
        Assert.True(isSignedIn);
        Assert.NotEqual("", CloudSaveManager.PlayerId);
    }

    [Fact]
    public void EachSignInIsToldItsResult()
    {
        OpenIdConnectManager manager = Begin();
        var ends = new List<string>();
        manager.OpenIDConnectSingIn(result => ends.Add($"first {result}"));
        string first = Page;
        manager.OpenIDConnectSingIn(result => ends.Add($"second {result}"));
        Assert.Equal(["first False"], ends);
        Visit(first.Replace("/authorize?", "/choose?account=0&", StringComparison.Ordinal));         // its page is still open
        Wait(1);
        Assert.Equal(["first False"], ends);
        Visit(Page.Replace("/authorize?", "/choose?account=&", StringComparison.Ordinal));
        Until(() => ends.Count > 1);
        Assert.Equal("second False", ends[1]);

        Servers.SetFault("token", "fail");
        manager.OpenIDConnectSingIn(result => ends.Add($"third {result}"));
        Visit(Page.Replace("/authorize?", "/choose?account=0&", StringComparison.Ordinal));
        Until(() => ends.Count > 2);
        Assert.Equal("third False", ends[2]);

        using var other = new HttpListener { Prefixes = { $"http://localhost:{manager.redirectPort = OpenIdConnectManager.GetRandomPort()}/callback/" } };
        other.Start();
        manager.OpenIDConnectSingIn(result => ends.Add($"fourth {result}"));
        Assert.Equal("fourth False", ends[3]);
    }

    private OpenIdConnectManager Begin()
    {
        Scenes.Open("Title");
        Until(() => ThirdPartyLoginManager.Current is not null);
        OpenIdConnectManager manager = ThirdPartyLoginManager.Current!._OpenIdConnectManager;
        manager.redirectPort = OpenIdConnectManager.GetRandomPort();
        return manager;
    }

    /// <summary>Any page that the player has open can do this. It ends when the game closes the connection.</summary>
    private static void SendEndlessForm(int port)
    {
        using var page = new TcpClient("localhost", port) { SendTimeout = 30_000 };
        page.GetStream().Write(
            "POST /callback HTTP/1.1\r\nHost: localhost\r\nContent-Type: text/plain; charset=utf-7\r\nContent-Length: 1000000000000\r\n\r\n"u8);
        try
        {
            while (true)
                page.GetStream().Write(new byte[1000]);
        }
        catch (IOException)
        {
            // The connection is closed
        }
    }

    private string Visit(string address) => _browser.GetStringAsync(address).Result;
}
