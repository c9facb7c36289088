using System.Collections;
using System.Globalization;
using Game.Backend;
using Game.Framework;

namespace Game.Debug;

/// <summary>Sends cards with screenshots and the log to the team's board.</summary>
public sealed class UsageExample : WaitBehaviour
{
    private const float ShownSeconds = 2f;

    // Set by the template
    public string currentBoard = "Your Trello Board";
    public bool newCardsOnTop = true;
    public List<string> reportTypes = [];
    public Node inProgressUI = null!;
    public Node successUI = null!;
    public Node fillInFormMessageUI = null!;

    private bool _isOpen;

    /// <summary>Receives the cards.</summary>
    public ITaskBoard trello { get; set; } = new ReportFolder();

    /// <summary>Without a key, cards go to the folder beside the save.</summary>
    public void setToken(string key, string token)
    {
        (ReportKeys.BoardKey, ReportKeys.BoardToken) = (key, token);
        Connect();
    }

    /// <summary>Returns null if title and description are empty.</summary>
    public Routine? SendReport(string title, string description, string listName, IReadOnlyList<Photo> screenshots)
    {
        if (title == "" && description == "")
        {
            ShowFor(fillInFormMessageUI);
            return null;
        }
        return Run(SendReportRoutine(new BoardCard(title, Signed(description, "\n\n"), listName, newCardsOnTop), screenshots));
    }

    /// <summary>Puts the player's id in front of the description, replacing one that is already there.</summary>
    internal static string Signed(string description, string between)
    {
        string player = $"[[   {AWS_APIManager.GetUserID()}   ]]";
        return player + between + description.TrimStart(player).Trim();
    }

    protected override void OnStart()
    {
        foreach (Node state in (Node[])[inProgressUI, successUI, fillInFormMessageUI])
            state.Active = false;
        if (ReportKeys.BoardKey != "")
            Connect();
    }

    private void Connect()
    {
        if (ReportKeys.BoardKey != "" && trello is ReportFolder)
            trello = new TrelloBoard(ReportKeys.BoardKey, ReportKeys.BoardToken);
        _isOpen = false;
    }

    private IEnumerator SendReportRoutine(BoardCard card, IReadOnlyList<Photo> screenshots)
    {
        inProgressUI.Active = true;
        string? name = null;
        bool isWhole = true;
        if (!_isOpen)
            yield return trello.Open(currentBoard, reportTypes, isThere => _isOpen = isThere);
        if (_isOpen)
            yield return trello.Upload(card, made => name = made);
        for (int i = 0; i < screenshots.Count && name is not null; i++)
            yield return trello.Attach(name, new ReportFile(string.Create(CultureInfo.InvariantCulture, $"ScreenShot{i + 1}.png"), PictureFile.Encode(screenshots[i])), Note);
        if (name is not null && DebugLogSendSystem.instance is { } log)
            yield return trello.Attach(name, log.logh.ToFile("MoreData.txt"), Note);
        inProgressUI.Active = false;
        successUI.Part<Text>("Text").Value = name is null ? "沒有寄出去" : !isWhole ? "卡片好了，有附件沒寄到" : trello is ReportFolder ? "存好了，沒有寄出" : "貼上去了";
        ShowFor(successUI);

        void Note(bool isThere) => isWhole &= isThere;
    }

    private void ShowFor(Node state)
    {
        state.Active = true;
        Wait(Waits.RealSeconds(ShownSeconds), () => state.Active = false);        // game time may stand still
    }
}
