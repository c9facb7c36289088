using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;
using Desktop;
using Game;
using Game.Framework;
using Game.Framework.Util;

namespace Tests;

public sealed class ServerHostTests : ServerTests
{
    public override async Task InitializeAsync()
    {
        Write("files/Json/AppMaintenance.json", "{\"Index\": 1}");
        Write("files/bundles/version.json", "{}");
        Write("files/store/details.html", "<html>");
        Write("bundles/home", "0123456789");
        Write("secret.txt", "not for anybody");
        await base.InitializeAsync();
    }

    [Theory]
    [InlineData("Json/AppMaintenance.json?date=20260621210000", HttpStatusCode.OK, "{\"Index\": 1}")]
    [InlineData("bundles/version.json?t=20260621210000", HttpStatusCode.OK, "{}")]
    [InlineData("store/details?id=x", HttpStatusCode.OK, "<html>")]
    [InlineData("bundles/1/Android/home", HttpStatusCode.OK, "0123456789")]
    [InlineData("bundles/2/Android/home", HttpStatusCode.NotFound, null)]
    [InlineData("Json/Missing.json", HttpStatusCode.NotFound, null)]
    [InlineData("", HttpStatusCode.OK, "")]
    public async Task FilesAreFetched(string path, HttpStatusCode status, string? expected)
    {
        using HttpResponseMessage reply = await Client.GetAsync(Servers.Access.ContentHost + path);
        Assert.Equal(status, reply.StatusCode);
        if (expected is not null)
            Assert.Equal(expected, await reply.Content.ReadAsStringAsync());
        Assert.Equal(Time.GetUtcNow(), reply.Headers.Date);
    }

    [Theory]
    [InlineData("home", HttpStatusCode.OK, 10)]
    [InlineData("missing", HttpStatusCode.NotFound, null)]
    public async Task TheSizeOfABundleIsKnownWithoutFetchingIt(string name, HttpStatusCode status, int? length)
    {
        using var head = new HttpRequestMessage(HttpMethod.Head, $"{Servers.Access.BundleHost}1/Android/{name}");
        using HttpResponseMessage reply = await Client.SendAsync(head);
        Assert.Equal(status, reply.StatusCode);
        Assert.Equal(length ?? reply.Content.Headers.ContentLength, reply.Content.Headers.ContentLength);
    }

    /// <summary>It is not an error of the servers if the game ends or gives up. DisposeAsync checks that none was reported.</summary>
    [Theory]
    [InlineData("POST /table/connect-test", "Expect: 100-continue\r\nContent-Length: 9")]
    [InlineData("GET /large", "Accept: */*")]
    public async Task ACallerMayGoInTheMiddle(string what, string header)
    {
        Write("files/large", new string('x', 20_000_000));
        using var client = new TcpClient("127.0.0.1", new Uri(Servers.Access.ContentHost).Port);
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"{what} HTTP/1.1\r\nHost: x\r\n{header}\r\n\r\n"));
        Assert.NotEqual(0, await client.GetStream().ReadAsync(new byte[9]));
        client.Client.Close(0);
    }

    /// <summary>Any web page that the player has open can send requests to these ports, of any size and many at the same time.</summary>
    [Theory]
    [InlineData("table/connect-test", true, HttpStatusCode.OK)]
    [InlineData("table/connect-test", false, HttpStatusCode.Forbidden)]
    [InlineData("identity/token", false, HttpStatusCode.BadRequest)]
    [InlineData("nowhere", false, HttpStatusCode.NotFound)]
    public async Task OnlyWhoeverHasTheKeyIsReadToTheEnd(string path, bool hasKey, HttpStatusCode expected)
    {
        string body = $$"""{"id":"{{new string('x', 5_000_000)}}"}""";
        int read = 0;
        Servers.CallReceived += (_, text) => read = text.Length;
        Assert.Equal(expected, (await Post(Servers.Access.ContentHost + path, body, hasKey ? Servers.Access.ApiKey : "")).Status);
        Assert.InRange(read, hasKey ? body.Length : 0, hasKey ? body.Length : 10_000);
    }

    [Theory]
    [InlineData("/../secret.txt")]
    [InlineData("/%2e%2e/secret.txt")]
    [InlineData("/..%2fsecret.txt")]
    [InlineData("/bundles/1/Android/..%2f..%2fsecret.txt")]
    [InlineData("//tmp/../etc/hostname")]
    public async Task NothingOutsideTheFoldersIsFetched(string path)
    {
        using var client = new TcpClient("127.0.0.1", new Uri(Servers.Access.ContentHost).Port);
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"GET {path} HTTP/1.1\r\nHost: x\r\nConnection: close\r\n\r\n"));
        string reply = await new StreamReader(client.GetStream()).ReadToEndAsync();
        Assert.StartsWith("HTTP/1.1 404", reply, StringComparison.Ordinal);
    }

    /// <summary>Neither of these requests has a path. DisposeAsync checks that the servers have not reported an error.</summary>
    [Theory]
    [InlineData("OPTIONS *", "HTTP/1.1 200", "Allow: GET, HEAD, POST")]
    [InlineData("CONNECT x:443", "HTTP/1.1 405", "not a proxy")]
    public async Task RequestsWithoutAPathAreAnswered(string what, string status, string expected)
    {
        using var client = new TcpClient("127.0.0.1", new Uri(Servers.Access.ContentHost).Port);
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"{what} HTTP/1.1\r\nHost: x:443\r\nConnection: close\r\n\r\n"));
        string reply = await new StreamReader(client.GetStream()).ReadToEndAsync();
        Assert.StartsWith(status, reply, StringComparison.Ordinal);
        Assert.Contains(expected, reply, StringComparison.Ordinal);
    }

    [Fact]
    public async Task TheTimeIsThatOfTheGamesClock()
    {
        Assert.Equal(Time.GetUtcNow(), await AskTime());
        Time.ShiftDate(TimeSpan.FromHours(6));
        Time.Advance(TimeSpan.FromMilliseconds(250));
        Assert.Equal(Time.GetUtcNow(), await AskTime());
        await Ask(Servers.Access.ContentHost + "control/", "shift-date", new { by = "-1.00:00:00" });
        Assert.Equal(Time.GetUtcNow().AddDays(-1), await AskTime());
        Servers.SetFault("time", "fail");
        Assert.Equal(FirstSecond, await AskTime());             // means "unknown"
    }

    /// <summary>Otherwise two time servers would answer each other forever after a single forged request.</summary>
    [Fact]
    public async Task TheTimeServerIgnoresAnswers()
    {
        using var socket = new UdpClient();
        socket.Connect(IPEndPoint.Parse(Servers.Access.TimeServers[0]));
        foreach (byte sort in (byte[])[0x0C, 0x0B])             // an answer first, and then a request
        {
            byte[] packet = new byte[48];
            packet[0] = packet[40] = sort;                      // this byte is returned
            await socket.SendAsync(packet);
        }
        Assert.Equal(0x0B, (await socket.ReceiveAsync()).Buffer[24]);
    }

    [Theory]
    [InlineData("10675199.02:48:05.4775807")]
    [InlineData("-10675199.02:48:05.4775808")]
    [InlineData("-60000.00:00:00")]
    public async Task ADateThatNoCalendarHasIsRefused(string by)
    {
        Assert.Equal(HttpStatusCode.BadRequest, (await Post(Servers.Access.ContentHost + "control/shift-date", $$"""{"by":"{{by}}"}""", Servers.Access.ApiKey)).Status);
        Assert.Equal(Time.GetUtcNow(), await AskTime());
    }

    /// <summary>This makes it possible to play two devices with two folders of the game.</summary>
    [Fact]
    public void AnotherGameFindsServersThatRunAlone()
    {
        string file = Path.Combine(Folder, "access.json");
        Servers.Access.Save(file);
        using World world = GameStart.Begin(new PlayOptions { Headless = true, Settings = new Dictionary<string, string> { ["Servers"] = file } });
        using var none = new LocalServers();
        none.Connect();
        ServerAddresses found = ServerAddresses.Current;
        Assert.Equal((Servers.Access.TableApi, Servers.Access.ApiKey, Servers.Access.KeyValueApiKey, Servers.Access.TestApiKey, Servers.Access.TimeServers[0], Servers.Access.TokenEndpoint),
            (found.TableApi, found.ApiKey, found.KeyValueApiKey, found.TestApiKey, found.TimeServers[0], found.TokenEndpoint));
    }

    [Fact]
    public async Task EachApiHasAKeyThatIsKeptAndOnlyThePlayerCanReadWhatIsThere()
    {
        string[] keys = [Servers.Access.ApiKey, Servers.Access.KeyValueApiKey, Servers.Access.TestApiKey];
        await Restart();
        Assert.Equal(string.Join(" ", keys), $"{Servers.Access.ApiKey} {Servers.Access.KeyValueApiKey} {Servers.Access.TestApiKey}");
        Assert.Equal(3, keys.Distinct().Count(key => Regex.IsMatch(key, "^[0-9A-Za-z]{40}$")));
        Assert.Equal(HttpStatusCode.Forbidden, (await Post(Servers.Access.KeyValueApi + "update-multiple", "{}", Servers.Access.ApiKey)).Status);
        foreach (string file in Directory.GetFiles(Path.Combine(Folder, "data")))
        {
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public async Task AFaultAppliesToOneCallUntilItIsRemoved()
    {
        Servers.SetFault("home", "fail");
        Assert.Equal(HttpStatusCode.InternalServerError, (await Client.GetAsync(Servers.Access.BundleHost + "1/Android/home")).StatusCode);
        await AskTable("connect-test", new { id = "" });
        await Ask(Servers.Access.ContentHost + "control/", "order", new { call = "home", how = "ok" });
        Assert.Equal(HttpStatusCode.OK, (await Client.GetAsync(Servers.Access.BundleHost + "1/Android/home")).StatusCode);
        Assert.Throws<FormatException>(() => Servers.SetFault("home", "later"));
        Assert.Equal(HttpStatusCode.Forbidden, (await Post(Servers.Access.ContentHost + "control/order", """{"call":"home","how":"fail"}""", "")).Status);
    }

    [Fact]
    public async Task AFileCanBeLostOnItsWay()
    {
        Servers.SetFault("home", "lose");
        await Assert.ThrowsAsync<HttpRequestException>(() => Client.GetAsync(Servers.Access.BundleHost + "1/Android/home"));
    }

    [Fact]
    public async Task ALateAnswerWaitsInTheTimeOfTheGame()
    {
        Servers.SetFault("connect-test", "late 5");
        Task answer = AskTable("connect-test", new { id = "" });
        await UntilHeld(1);
        Time.Advance(TimeSpan.FromSeconds(4.99));
        Assert.Equal(1, Servers.Release());
        Assert.False(answer.IsCompleted);
        Time.Advance(TimeSpan.FromSeconds(0.01));
        Assert.Equal(0, Servers.Release());
        await answer;
    }

    /// <summary>A game that has given up sends the next request at once, which must not be taken for the delayed answer.</summary>
    [Fact]
    public async Task ADelayedAnswerIsDroppedWhenTheGameGivesUp()
    {
        Servers.SetFault("connect-test", "hang");
        Servers.SetFault("time", "hang");
        int stillHeld = 0;
        for (int i = 0; i < 50; i++)
        {
            using var end = new CancellationTokenSource();
            using var content = new StringContent("{}");
            Task<HttpResponseMessage> answer = Client.PostAsync(Servers.Access.TableApi + "connect-test", content, end.Token);
            Task<DateTimeOffset> time = AskTime(end.Token);
            await UntilHeld(2);
            await end.CancelAsync();
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => answer);
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => time);
            if (Servers.Release() > 0)
                stillHeld++;
            await UntilHeld(0);
        }
        Assert.InRange(stillHeld, 0, 5);            // if another test starts a process, that keeps all sockets open for a moment
    }

    private static readonly DateTimeOffset FirstSecond = new(1900, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private async Task<DateTimeOffset> AskTime(CancellationToken end = default)
    {
        using var socket = new UdpClient();
        socket.Connect(IPEndPoint.Parse(Servers.Access.TimeServers[0]));
        byte[] question = new byte[48];
        question[0] = 0x0B;
        await socket.SendAsync(question, end);
        byte[] answer = (await socket.ReceiveAsync(end)).Buffer;
        Assert.Equal(48, answer.Length);
        Assert.Equal(0x0C, answer[0]);
        double fraction = BinaryPrimitives.ReadUInt32BigEndian(answer.AsSpan(44)) / (double)uint.MaxValue;
        return FirstSecond.AddSeconds(BinaryPrimitives.ReadUInt32BigEndian(answer.AsSpan(40))).AddMilliseconds(Math.Round(fraction * 1000));
    }

    private async Task UntilHeld(int count)
    {
        while (Servers.Release() != count)
            await Task.Yield();
    }

    private void Write(string path, string text)
    {
        string full = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
    }
}
