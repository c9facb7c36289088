namespace Game.Engagement;

/// <summary>
/// The rotation of the wheel: it accelerates until it is stopped, and then slows down. It is calculated in steps of a sixtieth of a second, independent of the
/// frame rate. Angles increase to the left, and the wheel turns to the right.
/// </summary>
public struct RouletteSpin(float angle, float slowDownSpeed)
{
    public const float StepSeconds = 1 / 60f;

    private const float TopSpeed = 15f;
    private const float EndSpeed = 0.05f;
    private const int StepsBetweenBrakes = 4;
    private const float Turn = 360f;

    /// <summary>The minimum distance after the stop, as a fraction of the usual one.</summary>
    private const float ShortestWay = 0.75f;

    private float _speed = 1f;
    private float _acceleration = 1.02f;
    private int _stepsSinceBrake;
    private float _stretch = 1f;

    public float Angle { get; private set; } = angle;

    /// <summary>Degrees per second.</summary>
    public readonly float Speed => _speed * _stretch / StepSeconds;

    /// <summary>The braking factor, which continues from its value at the last stop.</summary>
    public float SlowDownSpeed { get; private set; } = slowDownSpeed;

    public bool isPlaying { get; private set; } = true;

    public bool isStop { get; private set; }

    /// <summary>Brakes a little harder or softer than usual, so that the wheel stops at this angle.</summary>
    public void Stop(float restAngle)
    {
        isStop = true;
        RouletteSpin rest = this;
        while (rest.isPlaying)
            rest.Step();
        float way = Angle - rest.Angle;
        float shortest = way * ShortestWay;
        float beyond = (Angle - shortest - restAngle) % Turn;
        _stretch = (shortest + (beyond < 0f ? beyond + Turn : beyond)) / way;
    }

    public void Step()
    {
        Angle -= _speed * _stretch;
        _stepsSinceBrake++;
        if (isStop && _stepsSinceBrake >= StepsBetweenBrakes)
        {
            _speed *= SlowDownSpeed;
            SlowDownSpeed -= 0.8f * StepSeconds;
            _stepsSinceBrake = 0;
        }
        else if (!isStop && _speed < TopSpeed)
        {
            _speed *= _acceleration;
            _acceleration += 0.5f * StepSeconds;
        }
        isPlaying = _speed >= EndSpeed;
    }
}
