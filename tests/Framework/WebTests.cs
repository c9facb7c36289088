using System.IO.Compression;
using System.Net.Sockets;
using System.Text;
using Game.App;
using Game.Framework;

namespace Tests;

/// <summary>Requests to the content host, and files in the player's folder.</summary>
public sealed class WebTests : GameOnServers
{
    [Theory]
    [InlineData("<html><head><title>t</title></head><body><p>一&nbsp;<strong>二</strong>@[三]</p>strongly &lt;</body></html>", "一二＠三bly &lt;")]
    [InlineData("plain", "plain")]
    public void APageIsReadAsPlainWords(string page, string expected)
    {
        Servers.SetFault("terms.html", $"says {page}");
        string? words = null;
        new Node("Pages").AddToScene().Add<NetworkTextManager>().TextFromWeb($"{ServerAddresses.Current.ContentHost}terms.html", text => words = text);
        Until(() => words is not null);
        Assert.Equal(expected, words);
    }

    /// <summary>Nobody could agree to terms of use that say "HTTP/1.1 500".</summary>
    [Theory]
    [InlineData("fail")]
    [InlineData("hang")]
    public void APageThatDoesNotComeIsReadFromItsCopy(string how)
    {
        Servers.SetFault("RulesOnUse_tc.html", how);
        string? words = null;
        new Node("Pages").AddToScene().Add<NetworkTextManager>().TextFromWeb(ServerAddresses.Current.PageAt("smartphone_app/RulesOnUse_tc.html"), text => words = text);
        Until(() => words is not null, withinSeconds: 6);
        Assert.Contains("本名留在碼頭", words, StringComparison.Ordinal);
    }

    [Fact]
    public void APageThatDoesNotComeIsAnError()
    {
        Servers.SetFault("terms.html", "fail");
        var pages = new Node("Pages").AddToScene().Add<NetworkTextManager>();
        (bool IsRead, string Text)? answer = null;
        pages.SendRequestGetText($"{ServerAddresses.Current.ContentHost}terms.html", (isRead, text) => answer = (isRead, text), timeOutSeconds: 5);
        Until(() => answer is not null);
        Assert.False(answer!.Value.IsRead);
        Assert.StartsWith("HTTP/1.1 500", answer.Value.Text);
        bool? exists = null;
        pages.CheckFileExist($"{ServerAddresses.Current.ContentHost}nothing.html", isThere => exists = isThere);
        Until(() => exists is not null);
        Assert.False(exists);
    }

    /// <summary>Otherwise the player would free space on his disk for nothing.</summary>
    [Fact]
    public void AConnectionThatBreaksIsNoFullDisk()
    {
        using var host = new TcpListener(System.Net.IPAddress.Loopback, 0);
        host.Start();
        using WebRequest request = WebRequest.Download($"http://{host.LocalEndpoint}/bundle", Path.Combine(Folder, "part"));
        using (TcpClient caller = host.AcceptTcpClient())
        {
            caller.Client.Receive(new byte[4096]);
            caller.Client.Send("HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\nThe first"u8);
        }
        Until(() => request.IsOver);
        Assert.NotNull(request.Error);
        Assert.DoesNotContain("Unable to write", request.Error, StringComparison.Ordinal);
    }

    /// <summary>A small compressed answer from a server could fill up the whole memory.</summary>
    [Fact]
    public void AnAnswerThatUnpacksToMoreThanAnyHasIsAnError()
    {
        using var packed = new MemoryStream();
        using (var packer = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (int i = 0; i <= 100; i++)
                packer.Write(new byte[1_000_000]);
        }
        using var host = new TcpListener(System.Net.IPAddress.Loopback, 0);
        host.Start();
        using WebRequest request = WebRequest.Get($"http://{host.LocalEndpoint}/News.json");
        using TcpClient caller = host.AcceptTcpClient();
        caller.Client.Receive(new byte[4096]);
        caller.Client.Send(Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: {packed.Length}\r\n\r\n"));
        caller.Client.Send(packed.ToArray());
        Until(() => request.IsOver);
        Assert.NotNull(request.Error);
        Assert.Empty(request.Data);
    }

    /// <summary>Some proxies replace an answer but keep its headers. As a success without text it would look like an empty save.</summary>
    [Fact]
    public void AnAnswerThatCannotBeUnpackedIsAnError()
    {
        using var host = new TcpListener(System.Net.IPAddress.Loopback, 0);
        host.Start();
        using WebRequest request = WebRequest.Get($"http://{host.LocalEndpoint}/save");
        using TcpClient caller = host.AcceptTcpClient();
        caller.Client.Receive(new byte[4096]);
        caller.Client.Send("HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: 14\r\n\r\nPlease sign in"u8);
        Until(() => request.IsOver);
        Assert.NotNull(request.Error);
    }

    /// <summary>Some addresses come from sheets and rows, and one that starts with a slash would be read as a file.</summary>
    [Theory]
    [InlineData("/etc/hostname")]
    [InlineData("ftp://127.0.0.1/a.png")]
    [InlineData("")]
    public void OnlyWebAddressesAreRead(string address)
    {
        bool? isRead = null;
        new Node("Pages").AddToScene().Add<NetworkTextManager>().SendRequestGetText(address, (success, _) => isRead = success, timeOutSeconds: 5);
        Until(() => isRead is not null);
        Assert.False(isRead);
    }

    /// <summary>
    /// Each row becomes a dictionary. Quotes around cells are removed, "@" becomes a line break, and rows with an empty first cell are ignored.
    /// </summary>
    [Fact]
    public void APublishedSheetIsRead()
    {
        Until(() => TrustedNow.Value is not null);
        Servers.SetFault("Shows.csv", "says Day\tText\tMore\n\"Mon\"\"\"\t\"a\\ \"b\", c@d\"\n\tlost\nTue\tx\ty\tz");
        var reader = new Node("Sheets").AddToScene().Add<WebCSVReader>();
        Background.Run(reader.GetCSVFile("Shows"));
        Until(() => reader.isDone);
        Assert.Equal(["Mon|a \"b\", c\nd", "Tue|x|y"], reader.TextList.Select(row => string.Join('|', row.Values)));
    }

    [Fact]
    public void FilesStayInThePlayersFolder()
    {
        Assert.True(FileHelper.SaveStringToFile("霧", "notes", "fog.txt"));
        Assert.Equal("霧", FileHelper.LoadTextFromFile("notes/fog.txt"));
        Assert.True(FileHelper.SaveTextureToFile(new Photo(2, 1, new byte[8]), "notes", "fog.png"));
        Assert.Equal(2f, FileHelper.LoadTextureFromFile("notes/fog.png")?.Size.X);
        string elsewhere = Path.Combine(Folder, "fog.png");
        Assert.True(FileHelper.SaveTextureToFile(new Photo(2, 1, new byte[8]), elsewhere));
        Assert.Equal(2f, FileHelper.LoadCacheTextureFromFile(elsewhere)?.Size.X);
        FileHelper.DeleteFile("notes", "fog.txt");
        Assert.False(FileHelper.FileExist("notes", "fog.txt"));
        Assert.False(FileHelper.SaveStringToFile("../stranger.txt", "x"));
        Assert.Null(FileHelper.LoadTextFromFile("/etc/hostname"));
    }
}
