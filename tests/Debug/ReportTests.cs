using System.Collections;
using Game.Debug;
using Game.Framework;

namespace Tests;

/// <summary>A tester's report is sent, or he is told that it was not. The keys to the team's chat and board are never stored.</summary>
public sealed class ReportTests : GameOnServers
{
    private const string Token = "one-two-three";

    private readonly List<string> _logged = [];

    public ReportTests() => World.Current.Log.Written += entry => _logged.Add(entry.Text);

    private static string Address => $"{ServerAddresses.Current.ContentHost}team/";

    [Theory]
    [InlineData("", ReportEnd.Sent)]
    [InlineData("chat.postMessage", ReportEnd.Failed)]
    [InlineData("files.getUploadURLExternal", ReportEnd.Failed)]
    [InlineData("bytes", ReportEnd.Failed)]
    [InlineData("files.completeUploadExternal", ReportEnd.Failed)]
    public void TheChatGetsAllOrTheTesterKnows(string broken, ReportEnd expected)
    {
        Servers.SetFault("chat.postMessage", """says {"ok": true, "channel": "C7"}""");
        Servers.SetFault("files.getUploadURLExternal", $$"""says {"ok": true, "upload_url": "{{Address}}bytes", "file_id": "F1"}""");
        Servers.SetFault("bytes", "says OK");
        Servers.SetFault("files.completeUploadExternal", """says {"ok": true}""");
        if (broken != "")
            Servers.SetFault(broken, broken == "bytes" ? "fail" : """says {"ok": false, "error": "invalid_auth"}""");
        ReportEnd? end = null;
        Play(new SlackChat(Token, Address).Post("title", "broken, it is", new ReportFile("logFile.txt", "lines"u8.ToArray()), reached => end = reached));
        Assert.Equal(expected, end);
        Assert.DoesNotContain(_logged, line => line.Contains(Token, StringComparison.Ordinal) || line.Contains(Address, StringComparison.Ordinal));
    }

    /// <summary>A missing list is created. If the board does not exist, nothing is sent.</summary>
    [Theory]
    [InlineData("ship", true)]
    [InlineData("train", false)]
    public void ACardHangsOnItsList(string board, bool hangs)
    {
        Servers.SetFault("boards", """says [{"id": "B1", "name": "ship"}]""");
        Servers.SetFault("lists", """says {"id": "L2", "name": "broken"}""");
        Servers.SetFault("cards", """says {"id": "K3"}""");
        var trello = new TrelloBoard("key", Token, Address);
        bool? isOpen = null;
        string? card = null;
        Play(trello.Open(board, ["broken"], isThere => isOpen = isThere));
        if (isOpen == true)
            Play(trello.Upload(new BoardCard("lamp", "it is on", "broken", IsOnTop: true), made => card = made));
        Assert.Equal((hangs, hangs ? "K3" : null), (isOpen, card));
        Assert.DoesNotContain(_logged, line => line.Contains(Token, StringComparison.Ordinal));
    }

    /// <summary>
    /// If no chat is set up, everything goes to the folder of the save: two messages, the picture, and a file about the machine with the log.
    /// </summary>
    [Fact]
    public void OnePressKeepsPictureAndLog()
    {
        Workbench.Lay(true);
        Log.Note("the lamp is on");
        Input.Key("F9", isDown: true);
        Until(() => Tree.Find("Workbench(Clone)")!.GetBelow<Main>() is { goKanryouCloseBtn.Active: true });
        string folder = Directory.GetDirectories(Path.Combine(World.Current.Options.DataFolder, "reports")).Single();
        Assert.Equal([".png", ".txt", ".txt"], Directory.GetFiles(folder).Select(Path.GetExtension).Order());
        Assert.Contains("the lamp is on", File.ReadAllText(Directory.GetFiles(folder, "errorLog*").Single()), StringComparison.Ordinal);
        Assert.Equal(2, File.ReadAllLines(Path.Combine(folder, "message.txt")).Length);
    }

    [Fact]
    public void CommasOnlyPartTheFields()
    {
        Workbench.Lay(true);
        DebugLogSendSystem.instance!.openMenu();
        Wait(0.1);
        Main report = Tree.Find("Workbench(Clone)")!.GetBelow<Main>()!;
        Assert.Equal("To開発者,我,普通,a_b,1.0.0 PC,還沒,-", report.makePostText("a,b", bLog: false));
        Assert.Equal("To開発者,我,普通,[ログ添付用],1.0.0 PC,還沒,-", report.makePostText("a,b", bLog: true));
    }

    /// <summary>Even if the tool that was opened first is closed first.</summary>
    [Fact]
    public void TheBackKeyClosesTheToolThatIsSeen()
    {
        Workbench.Lay(true);
        DebugLogSendSystem.instance!.openMenu();
        Workbench.Instance!.Toggle();
        Tree.First<Main>()!.closeMenu();
        Wait(0.1);
        Input.Key("Escape", isDown: true);
        Wait(0.1);
        Assert.False(Workbench.Instance.panel.Active);
    }

    /// <summary>The player's id is put in front of the description, but only once.</summary>
    [Fact]
    public void ACardSaysWhoPlays()
    {
        string card = UsageExample.Signed("] the lamp is out", " ");
        Assert.Equal("[[      ]] ] the lamp is out", card);
        Assert.Equal("[[      ]]\n\n] the lamp is out", UsageExample.Signed(card, "\n\n"));
    }

    private void Play(IEnumerator steps)
    {
        Routine routine = Background.Run(steps);
        Until(() => routine.IsOver);
    }
}
