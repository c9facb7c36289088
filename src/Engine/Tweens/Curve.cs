using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A smooth curve through points, which content writes as "time:value time:value …"; flat at its ends and turning points.</summary>
public sealed class Curve
{
    private readonly Vector2[] _points;
    private readonly float[] _slopes;

    public Curve(params Vector2[] points)
    {
        if (points.Length == 0)
            throw new ArgumentException("A curve needs a point.", nameof(points));
        _points = [.. points.OrderBy(point => point.X)];
        _slopes = new float[_points.Length];
        for (int i = 1; i < _points.Length - 1; i++)
            _slopes[i] = Slope(i);
    }

    /// <summary>The time of its last point.</summary>
    public float Seconds => _points[^1].X;

    public static bool TryParse(string text, out Curve? curve)
    {
        curve = null;
        var points = new List<Vector2>();
        foreach (string part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = part.IndexOf(':');
            if (colon < 0 || !TryRead(part.AsSpan(0, colon), out float time) || !TryRead(part.AsSpan(colon + 1), out float value))
                return false;
            points.Add(new Vector2(time, value));
        }
        if (points.Count > 0)
            curve = new Curve([.. points]);
        return curve is not null;
    }

    public float At(float time)
    {
        if (time <= _points[0].X)
            return _points[0].Y;
        int next = 1;
        while (next < _points.Length && _points[next].X < time)
            next++;
        if (next == _points.Length)
            return _points[^1].Y;
        Vector2 from = _points[next - 1];
        Vector2 to = _points[next];
        float length = to.X - from.X;
        float t = (time - from.X) / length;
        float rest = 1f - t;
        return rest * rest * ((1f + 2f * t) * from.Y + t * length * _slopes[next - 1])
            + t * t * ((1f + 2f * rest) * to.Y - rest * length * _slopes[next]);
    }

    private static bool TryRead(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);

    /// <summary>The harmonic mean of the slopes on both sides, or flat at a turning point, so that the curve never overshoots.</summary>
    private float Slope(int at)
    {
        Vector2 before = _points[at] - _points[at - 1];
        Vector2 after = _points[at + 1] - _points[at];
        if (before.X <= 0f || after.X <= 0f || before.Y * after.Y <= 0f)
            return 0f;
        float a = before.Y / before.X;
        float b = after.Y / after.X;
        return 2f * a * b / (a + b);
    }
}
