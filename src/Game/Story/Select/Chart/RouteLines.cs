namespace Game.Story;

/// <summary>The strokes that start from a cell. What goes to the side hangs on the end of the one that goes up.</summary>
public enum RouteStroke
{
    /// <summary>Straight to the right.</summary>
    Main,
    Up,
    Down,

    /// <summary>From the upper end to the right, or to the left.</summary>
    Right,
    Left,

    /// <summary>A branch in two parts, whose lengths are the template's.</summary>
    BranchUp,
    BranchAcross,
}

/// <summary>A stroke of the way between two cells.</summary>
/// <param name="IsOfTarget">It belongs to the cell to which the way leads; else to the one from which it comes.</param>
/// <param name="Length">Null: as the template has it.</param>
/// <param name="MayPoint">An ending gets an arrow here.</param>
/// <param name="Goes">While it is being drawn, the chart moves on to the target.</param>
/// <param name="Falls">What goes up goes down here, with all that hangs on it.</param>
public readonly record struct RouteLine(
    RouteStroke Stroke, float? Length, bool IsOfTarget = false, bool MayPoint = false, bool Goes = false, bool Falls = false);

/// <summary>How the way from one cell to another is drawn: along the row or the column, or up and then to the side. Some ways go round others.</summary>
public static class RouteLines
{
    public const float Thickness = 8f;

    /// <summary>From here the way to 8_8 goes high over the cells between.</summary>
    private const float OverCells = 360f;

    /// <summary>How far a stroke reaches below the cell at which it ends.</summary>
    private const float TuckedAcross = 8f;
    private const float TuckedUp = 2f;

    /// <summary>The way's strokes in the order in which they are drawn.</summary>
    /// <param name="order">Which of the target's predecessors this is.</param>
    /// <param name="isTaken">Whether the way from one stage to another is red already.</param>
    /// <param name="isBeingDrawn">This one is about to become red.</param>
    public static RouteLine[] Between(StageSpot from, StageSpot to, int order, Func<string, string, bool> isTaken, bool isBeingDrawn = false)
    {
        (float across, float up) = (to.X - from.X, to.Y - from.Y);
        bool isRed = isBeingDrawn || isTaken(from.Stage, to.Stage);
        switch (to.Stage)
        {
            case "5_21" or "5_27":
                return order switch
                {
                    0 => [new(RouteStroke.Main, Across(across), MayPoint: true, Goes: true)],
                    1 =>
                    [
                        new(RouteStroke.Left, Across(across, isBent: true), IsOfTarget: true, Goes: true),
                        new(RouteStroke.Up, Up(up, isBent: true), IsOfTarget: true),
                    ],
                    _ => [],
                };
            case "8_8" when from.Stage != "8_7":
                bool isSeen = from.Stage != "8_6" || (isBeingDrawn ? !isTaken("8_5", to.Stage) : isRed);      // two ways run into one
                return
                [
                    new(RouteStroke.Up, Up(OverCells), MayPoint: true),
                    new(RouteStroke.Right, isSeen ? MathF.Abs(across) + TuckedAcross : 0f, MayPoint: true, Goes: true),
                    new(RouteStroke.Up, Up(OverCells), IsOfTarget: true),
                ];
            case "8_12":
                bool climbs = isBeingDrawn ? !isTaken("8_11", "8_15") : isRed;
                return [.. climbs ? [new(RouteStroke.BranchUp, null)] : Array.Empty<RouteLine>(), new(RouteStroke.BranchAcross, null, Goes: true)];
        }
        if (up == 0f)
            return [new(RouteStroke.Main, Across(across), MayPoint: true, Goes: true)];
        if (across == 0f)
            return [up > 0f ? new(RouteStroke.Up, Up(up), MayPoint: true) : new(RouteStroke.Down, Up(up))];
        RouteLine side = new(across > 0f ? RouteStroke.Right : RouteStroke.Left, Across(across, isBent: true), MayPoint: true, Goes: true);
        if (from.Stage == "7_22" && to.Stage == "7_23")
            side = new RouteLine(RouteStroke.Left, isRed ? 2760f : 1830f, MayPoint: isRed, Goes: true);
        return [new(RouteStroke.Up, Up(up, isBent: true), Falls: up < 0f), side];
    }

    /// <summary>A bent way starts or ends in the middle of a cell's width, a straight one at its edge.</summary>
    private static float Across(float way, bool isBent = false) => MathF.Abs(way) - StageSpot.StageCellWidth / (isBent ? 2f : 1f) + TuckedAcross;

    private static float Up(float way, bool isBent = false) => MathF.Abs(way) - StageSpot.Height / (isBent ? 2f : 1f) + TuckedUp;
}
