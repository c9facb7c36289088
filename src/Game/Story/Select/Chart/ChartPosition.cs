using System.Globalization;
using System.Numerics;

namespace Game.Story;

/// <summary>The position of a stage on its chapter's chart: from the left edge, and upward from the middle row.</summary>
public readonly record struct ChartPosition(string Stage, float X, float Y)
{
    public const float StageCellWidth = 544f;
    public const float Height = 176f;
    public const float Column = StageCellWidth + Spacing_horizontalCell;

    private const float Spacing_horizontalCell = 66f;
    private const float Spacing_VerticalCell = 300f;

    public Vector2 Center => new(X, Y);

    public static ChartPosition Of(StoryStatus stage) =>
        new(stage.StoryNo, (ColumnOf(stage) - 1f) * Column + StageCellWidth / 2f, Number(stage.PosY) * Spacing_VerticalCell / 2f);

    /// <summary>Counted from 1.</summary>
    public static float ColumnOf(StoryStatus stage) => Number(stage.PosX);

    public static float ChartWidth(float columns) => columns * StageCellWidth + (columns - 1f) * Spacing_horizontalCell;

    /// <summary>
    /// How far the chart is scrolled if this column is in focus: 0 for the first, 1 for the last. The others are nearer to the middle of the screen than even
    /// steps would bring them.
    /// </summary>
    public static float ScrollTo(float column, float columns)
    {
        if (columns <= 1f)
            return 0f;
        float step = 1f / (columns - 1f);
        float pull = column == 1f || column == columns ? 0f : step / (columns / 2f);
        return (column - 1f) * step - (columns / 2f - column) * pull;
    }

    private static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : 0f;
}
