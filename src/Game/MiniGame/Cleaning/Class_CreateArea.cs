using System.Numerics;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>A part of the floor where dirt can lie: its node's rectangle, as far as it is visible and reachable.</summary>
public sealed class Class_CreateArea : Component
{
    /// <summary>This strip at the right of the screen is covered by buttons.</summary>
    private const float ButtonsWidth = 220f;

    private const float LowestRow = 75f;

    /// <summary>Limits for the centre of a piece.</summary>
    public Vector2 Min { get; private set; }

    public Vector2 Max { get; private set; }

    /// <summary>Returns a random position in it.</summary>
    public Vector2 Draw(Random chance) =>
        new(float.Lerp(Min.X, Max.X, chance.NextSingle()), float.Lerp(Min.Y, Max.Y, chance.NextSingle()));

    /// <param name="half">Half the size of a piece.</param>
    internal void Fit(Node floor, ViewScreenPostion screen, Vector2 half)
    {
        Matrix3x2.Invert(floor.ToWorld, out Matrix3x2 back);
        Rect area = Node.Rect.Transform(Node.ToWorld * back);
        bool reachesOut = area.Min.Y < screen.Y_Min;
        float right = MathF.Min(screen.X_Max, area.Max.X);
        Min = new Vector2(MathF.Max(screen.X_Min, area.Min.X) + half.X, (reachesOut ? screen.Y_Min + LowestRow : area.Min.Y) + half.Y);
        Max = new Vector2(right - half.X - (screen.X_Max - right <= ButtonsWidth ? ButtonsWidth : 0f),
            MathF.Min(screen.Y_Max, area.Max.Y) - (reachesOut ? half.Y : 0f));
    }
}
