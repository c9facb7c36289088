namespace Game.Story;

/// <summary>The line segments that start from a cell. The sideways ones start at the end of the upward one.</summary>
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

/// <summary>A segment of the line between two cells.</summary>
/// <param name="IsOfTarget">Belongs to the cell to which the way leads; otherwise to the one from which it comes.</param>
/// <param name="Length">Null for the template's length.</param>
/// <param name="MayPoint">If the target is an ending, this segment gets an arrow.</param>
/// <param name="Goes">The chart scrolls to the target while this is drawn.</param>
/// <param name="Falls">The upward segment goes down instead, with all that is attached to it.</param>
public readonly record struct RouteLine(
    RouteStroke Stroke, float? Length, bool IsOfTarget = false, bool MayPoint = false, bool Goes = false, bool Falls = false);

/// <summary>How the line from one cell to another is drawn: along the row or the column, or up and then sideways. Some go round others.</summary>
public static class RouteLines
{
    public const float Thickness = 8f;

    /// <summary>The height at which the way to 8_8 passes over the cells between.</summary>
    private const float OverCells = 360f;

    /// <summary>How far a segment reaches under the cell at which it ends.</summary>
    private const float TuckedAcross = 8f;
    private const float TuckedUp = 2f;

    /// <summary>The line's segments in the order in which they are drawn.</summary>
    /// <param name="order">The index of this predecessor among those of the target.</param>
    /// <param name="isTaken">Returns whether the way from one stage to another is red already.</param>
    /// <param name="isBeingDrawn">This way is about to become red.</param>
    public static RouteLine[] Between(ChartPosition from, ChartPosition to, int order, Func<string, string, bool> isTaken, bool isBeingDrawn = false)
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
                bool isSeen = from.Stage != "8_6" || (isBeingDrawn ? !isTaken("8_5", to.Stage) : isRed);      // two ways join here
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

    /// <summary>A bent way starts or ends at the middle of a cell, a straight one at its edge.</summary>
    private static float Across(float way, bool isBent = false) => MathF.Abs(way) - ChartPosition.StageCellWidth / (isBent ? 2f : 1f) + TuckedAcross;

    private static float Up(float way, bool isBent = false) => MathF.Abs(way) - ChartPosition.Height / (isBent ? 2f : 1f) + TuckedUp;
}
