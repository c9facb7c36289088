using System.Globalization;
using Game.App;

namespace Game.MiniGame;

/// <summary>Shows the time until the next piece of dirt.</summary>
public sealed class TrashMeter : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template
    public Image imgMeter = null!;
    public Text Text_Time = null!;

    private int _shown = -1;

    /// <summary>Seconds between two pieces.</summary>
    public float MaxDeltaTime { get; set; } = 1f;

    /// <param name="deltaTime">Seconds since the last piece.</param>
    public void UpdateMeter(float deltaTime)
    {
        float left = MathF.Max(0f, MaxDeltaTime - deltaTime);
        imgMeter.Fill = left / MaxDeltaTime;
        int tenths = (int)MathF.Ceiling(left * 10f);
        if (tenths == _shown)
            return;                                     // nobody can read faster
        _shown = tenths;
        Text_Time.Value = (tenths / 10f).ToString("00.00", CultureInfo.InvariantCulture);
    }

    /// <summary>Shows the full time, while no dirt appears.</summary>
    public void UpdateMaxMeter() => UpdateMeter(0f);
}
