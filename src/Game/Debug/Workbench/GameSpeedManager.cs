using System.Globalization;

namespace Game.Debug;

/// <summary>Lets game time run up to a hundred times as fast.</summary>
public sealed class GameSpeedManager : Component
{
    private const float Most = 100f;

    public Text? textview;                      // set by the template

    private float ViewText { set => textview?.Value = string.Create(CultureInfo.InvariantCulture, $"×{value}"); }

    /// <param name="Speed">Is added to the speed, which is 1 normally; negative values slow the game down.</param>
    [FromContent]
    public void Btn_ChangeSpeed_Click(int Speed)
    {
        Clock.Scale = Math.Clamp(Clock.Scale + Speed, 1f, Most);
        ViewText = Clock.Scale;
    }

    protected override void OnStart() => ViewText = Clock.Scale;
}
