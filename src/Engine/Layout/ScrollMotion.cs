namespace Engine;

/// <summary>
/// One axis of a scroll view: it follows the finger, glides on when released, and springs back from its ends. Positions go from 0 to the range; the window is
/// the visible length.
/// </summary>
internal sealed class ScrollMotion
{
    /// <summary>What is left of the speed after a second of gliding.</summary>
    private const float SpeedLeft = 0.135f;

    // Rates of exponential smoothing, per second: the higher, the faster
    private const float SpeedRate = 10f;
    private const float WheelRate = 14f;
    private const float SpringRate = 12f;

    private const float Slowest = 4f;
    private const float Nearest = 0.5f;

    private float _speed;
    private float _wheel;
    private float _grabbed;
    private float _before;

    /// <summary>How far it would still glide.</summary>
    public float WayLeft => _speed / -MathF.Log(SpeedLeft);

    public void Stop()
    {
        _speed = 0f;
        _wheel = 0f;
    }

    public void Turn(float way) => _wheel += way;

    public void Grab(float position, float range, float window)
    {
        Stop();
        _before = position;
        float inside = Math.Clamp(position, 0f, range);
        float over = position - inside;
        _grabbed = inside + over * window * 2f / MathF.Max(1f, window - MathF.Abs(over));       // Follow() the other way round
    }

    /// <summary>The further it is pulled beyond its end, the less it follows, and never by more than the window's length.</summary>
    public float Follow(float way, float range, float window, bool isElastic)
    {
        float position = _grabbed + way;
        float inside = Math.Clamp(position, 0f, range);
        float over = position - inside;
        return isElastic ? inside + over * window / (MathF.Abs(over) + window * 2f) : inside;
    }

    /// <summary>A frame in which the player holds it.</summary>
    public void Hold(float position, float delta)
    {
        _speed = float.Lerp(_speed, (position - _before) / delta, MathF.Min(1f, delta * SpeedRate));
        _before = position;
    }

    /// <summary>A frame in which it moves by itself.</summary>
    public float Glide(float position, float range, bool isElastic, float delta)
    {
        float inside = Math.Clamp(position, 0f, range);
        if (position != inside && isElastic)
            return inside + Spring(position - inside, delta);
        if (_wheel != 0f)
        {
            float part = MathF.Abs(_wheel) < Nearest ? _wheel : _wheel * (1f - MathF.Exp(-WheelRate * delta));
            _wheel -= part;
            return Math.Clamp(inside + part, 0f, range);
        }
        float next = inside + _speed * delta;
        _speed = MathF.Abs(_speed) < Slowest ? 0f : _speed * MathF.Pow(SpeedLeft, delta);
        if (isElastic || (next >= 0f && next <= range))
            return next;
        _speed = 0f;
        return Math.Clamp(next, 0f, range);
    }

    /// <summary>A critically damped spring: back to 0 as fast as possible without overshooting.</summary>
    private float Spring(float over, float delta)
    {
        float push = _speed + SpringRate * over;
        float left = MathF.Exp(-SpringRate * delta);
        _speed = (_speed - SpringRate * push * delta) * left;
        over = (over + push * delta) * left;
        if (MathF.Abs(over) > Nearest || MathF.Abs(_speed) > Slowest)
            return over;
        _speed = 0f;
        return 0f;
    }
}
