using System.Numerics;
using Game.Framework;

namespace Game.MiniGame;

/// <summary>A part of the floor on which dirt can lie: its node's rectangle, as far as one sees and reaches it.</summary>
public sealed class Class_CreateArea : Component
{
    /// <summary>Nearer than this to the screen's right side lie the buttons.</summary>
    private const float ButtonsWidth = 220f;

    private const float LowestRow = 75f;

    /// <summary>For the middle of a piece.</summary>
    public Vector2 Min { get; private set; }

    public Vector2 Max { get; private set; }

    /// <summary>Anywhere in it.</summary>
    public Vector2 Draw(Random chance) =>
        new(float.Lerp(Min.X, Max.X, chance.NextSingle()), float.Lerp(Min.Y, Max.Y, chance.NextSingle()));

    /// <param name="half">Half of a piece.</param>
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
