using System.Numerics;

namespace Game.Ui;

/// <summary>While it is on, the scene's colour channels are shifted apart, as in a misaligned print.</summary>
public sealed class RGBShift : Component
{
    /// <summary>As a fraction of the picture's size.</summary>
    public float amount = 0.005f;

    /// <summary>In radians.</summary>
    public float angle;

    protected override void OnUpdate(float delta) => ScreenEffects.Main.ColorShift = amount * new Vector2(MathF.Cos(angle), MathF.Sin(angle));

    protected override void OnDisabled() => ScreenEffects.Main.ColorShift = Vector2.Zero;
}
