using System.Numerics;
using Game.Framework;
using Game.Ui;

namespace Game.Story;

public sealed partial class StoryCellView
{
    private const float DrawSeconds = 0.8f;
    private const float PauseSeconds = 0.65f;
    private const float ArrowLength = 18f;
    private const string RedLine = "line_red";
    private const string Arrow = "stageselect_allow_base";
    private const string RedArrow = "stageselect_allow_red";

    private static readonly (RouteStroke Stroke, string Path)[] Strokes =
    [
        (RouteStroke.Main, "horizontal_Main_base"),
        (RouteStroke.Up, "vertical_Main_up_base"),
        (RouteStroke.Down, "vertical_Main_down_base"),
        (RouteStroke.Right, "vertical_Main_up_base/horizontal_right_base"),
        (RouteStroke.Left, "vertical_Main_up_base/horizontal_left_base"),
        (RouteStroke.BranchUp, "vertical_Main_up_base/vertical_branch_up_base"),
        (RouteStroke.BranchAcross, "vertical_Main_up_base/horizontal_branch_base"),
    ];

    /// <summary>Whether the way from one stage to another was taken.</summary>
    public static bool CheckLineColor(string myStage, string fromStage) =>
        Progress.GetStoryNormalStage_Json(myStage)?.FromStages.Find(from => from.FromStageNo == fromStage)?.LineColor ?? false;

    /// <summary>Draws the ways that lead here. Those that lead on are drawn by the next cells, which are created later.</summary>
    public void SetLine()
    {
        ResetLine();
        for (int i = 0; i < FromDataList.Count; i++)
        {
            StoryCellView from = FromDataList[i];
            bool isRed = CheckLineColor(Stage, from.Stage);
            foreach (RouteLine line in RouteLines.Between(from.Position, Position, i, IsTaken))
                Show(line, from, isRed);
        }
    }

    public void ResetLine()
    {
        foreach ((RouteStroke stroke, _) in Strokes)
        {
            Node line = LineOf(stroke);
            line.Active = false;
            SetLineColor(line, isRed: false);
        }
    }

    /// <summary>
    /// Returns the animation of the way that was just taken, for the caller to play: the line is drawn, and the chart and the frame of the focus follow it. If
    /// the way was taken before, the line is red already. Null if the way does not end here.
    /// </summary>
    public Sequence? Return_LineAnim()
    {
        int order = FromDataList.FindIndex(from => from.Stage == Progress.Fromm_StageNo);
        if (order < 0)
            return null;
        StoryCellView from = FromDataList[order];
        bool isRed = CheckLineColor(Stage, from.Stage);
        Sequence way = new(Node);
        way.Callback(() => AudioExtentions.Play("ui/storynext"));
        if (isRed)
            way.Callback(() => LineAnim_GoToCell(DrawSeconds));
        else
            Draw(way, from, RouteLines.Between(from.Position, Position, order, IsTaken, isBeingDrawn: true));
        way.Callback(() =>
        {
            Progress.Set_LineColor(Stage, from.Stage, true, sync: !isRed);
            Progress.IsLineAnimFlag = false;
        });
        Sequence all = new(Node);
        all.Pause();
        all.Append(from.Return_ChangeFocusImageAnim(false, DrawSeconds)).Join(way);
        if (Record.Release != StageReleaseLevel.NeedsRank)
            all.Insert(DrawSeconds / 2f, Return_ChangeFocusImageAnim(true, DrawSeconds));
        return all.Append(new Sequence(Node).Interval(PauseSeconds));
    }

    public Tween Return_ChangeFocusImageAnim(bool isOn, float duration) => goStageNow.FadeTo(isOn ? 1f : 0f, duration / 2f);

    /// <summary>Makes this the stage in focus, and scrolls the chart to it.</summary>
    public void LineAnim_GoToCell(float duration)
    {
        PPManager.SetString(PPKey.string_FocusStoryNo, Stage);
        Run(StorySelect_NormalStageController.CO_GoToCellPos(isPlayAnimation: true, isTelepo: false, duration));
    }

    private static bool IsTaken(string from, string to) => CheckLineColor(to, from);

    private static void SetLineColor(Node line, bool isRed)
    {
        line.Part<Image>(RedLine).Fill = isRed ? 1f : 0f;
        if (line.Find(Arrow) is { } arrow)
            arrow.Part<Image>(RedArrow).Fill = isRed ? 1f : 0f;
    }

    /// <summary>Draws the segments one after another, each from the side from which the way comes.</summary>
    private void Draw(Sequence way, StoryCellView from, RouteLine[] lines)
    {
        foreach (RouteLine line in lines)
        {
            Image red = Show(line, from, isRed: false).Part<Image>(RedLine);
            red.FillFrom = line.IsOfTarget ? FillFrom.Top : FillFrom.Bottom;
            if (line.Goes)
                way.Callback(() => LineAnim_GoToCell(DrawSeconds));
            way.Append(red.FillTo(1f, DrawSeconds, Ease.Linear));
        }
    }

    private Node Show(in RouteLine line, StoryCellView from, bool isRed)
    {
        Node node = (line.IsOfTarget ? this : from).LineOf(line.Stroke);
        bool points = line.MayPoint && IsEnding;
        isRed |= node.Active && node.Part<Image>(RedLine).Fill == 1f;           // two ways share it, and one was taken
        node.Active = true;
        if (line.Stroke == RouteStroke.Up)
        {
            node.AnchorMin = node.AnchorMax = new Vector2(0.5f, line.Falls ? 0f : 1f);
            node.Scale = new Vector2(1f, line.Falls ? -1f : 1f);
        }
        if (line.Length is { } length)
            node.Size = new Vector2(RouteLines.Thickness, MathF.Max(0f, points ? length - ArrowLength : length));
        SetLineColor(node, isRed);
        node.Find(Arrow)?.Active = points;
        return node;
    }

    private Node LineOf(RouteStroke stroke) => goLines.Part(Array.Find(Strokes, row => row.Stroke == stroke).Path);
}
