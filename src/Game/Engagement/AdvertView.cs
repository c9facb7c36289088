using Game.Framework;

namespace Game.Engagement;

/// <summary>A notice of the ship, and a gauge that says how long it still wants to be looked at.</summary>
public sealed class AdvertView : Component
{
    // Set by the template
    public Image Gauge = null!;
    public Text Line = null!;
    public float Seconds = 5f;

    private float _seen;

    /// <summary>It has been looked at long enough.</summary>
    public event Action? Finished;

    protected override void OnStart()
    {
        string[] lines = GlobalText.Get_Common("advert_lines").Split('|');
        Line.Value = lines[World.Current.Chance.Next(lines.Length)].BreakLineReplacement();
        Gauge.Fill = 0f;
    }

    protected override void OnUpdate(float delta)
    {
        if (_seen >= Seconds)
            return;
        _seen += delta;
        Gauge.Fill = Math.Min(1f, _seen / Seconds);
        if (_seen >= Seconds)
            Finished?.Invoke();
    }
}
