using System.Numerics;
using Game.Framework;
using Game.Story;

namespace Game.MiniGame;

/// <summary>The paper that shows what 小滿 says while she rests.</summary>
public sealed class CleaningTalk : Component
{
    private const float OpenSeconds = 0.2f;
    private const float Above = 64f;
    private const float SideMargin = 120f;
    private const float TopMargin = 130f;

    private static readonly Vector2 Padding = new(110f, 76f);

    public Text Words = null!;                          // set by the template

    /// <summary>The text of a voice; null when it does not belong to this room, or comes too early in the story.</summary>
    public static string? LineOf(string voice)
    {
        TapJobGame_Talk? row = TextLoader.Load<TapJobGame_Talk>("minigame", nameof(TapJobGame_Talk)).Find(row => row.Voice == voice);
        bool isHere = row is null || row.Room == "" || row.Room == TapJobGame_MainManager.SelectRoomID;
        bool isNow = row is null or { After: "" } || StageDataManager.Instance?.GetStatusOfStage(row.After) == enumStageStatus.Clear;
        return isHere && isNow ? row?.Text.BreakLineReplacement() ?? "" : null;
    }

    /// <param name="head">The top of her head, in screen coordinates.</param>
    public void Say(string line, Vector2 head)
    {
        Words.Value = line;
        Node.Size = new Vector2(Words.PreferredWidth, Words.PreferredHeight(Words.PreferredWidth)) + Padding;
        Vector2 most = Screen.Size / 2f - new Vector2(Node.Size.X / 2f + SideMargin, Node.Size.Y + TopMargin);
        Node.WorldPosition = new Vector2(Math.Clamp(head.X, -most.X, most.X), MathF.Min(head.Y + Above, most.Y));
        Node.Part("Tail").AnchoredPosition += new Vector2(head.X - Node.WorldPosition.X, 0f);
        Node.Scale = new Vector2(0.6f);
        Node.ScaleTo(1f, OpenSeconds, Ease.OutBack);
        Node.Fade(0f, 1f, OpenSeconds);
    }

    public void End() => Node.FadeTo(0f, OpenSeconds).OnDone(Node.Destroy);

    protected override void OnDisabled() => Node.Destroy();
}

/// <summary>A row of the sheet with her lines.</summary>
public sealed class TapJobGame_Talk
{
    public string Voice { get; set; } = "";

    public string Text { get; set; } = "";

    /// <summary>The only room in which she says it; empty for any room.</summary>
    public string Room { get; set; } = "";

    /// <summary>The stage that must have been read before.</summary>
    public string After { get; set; } = "";
}
