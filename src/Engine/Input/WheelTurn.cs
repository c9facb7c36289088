namespace Engine;

/// <summary>
/// Tells one turn of the wheel from the next. A swipe on a touchpad comes as a hundred small parts, which run on for up to two seconds after the fingers
/// have left it: ever weaker, and at last with gaps between them. The next swipe does not wait for their end; it is known by its new force
/// or direction. So are the notches of wheels that send fractions.
/// </summary>
internal sealed class WheelTurn
{
    /// <summary>After a longer pause a new turn begins. The last parts of a swipe come more slowly than the notches of a wheel.</summary>
    private const double NotchPauseSeconds = 0.12;
    private const double SwipePauseSeconds = 0.3;

    /// <summary>The force is the sum of all parts so far, each of which loses two thirds of its weight in this time.</summary>
    private const double ForceSeconds = 0.1;

    // Fractions of a swipe's greatest force: once it has fallen below the first, a new swipe begins when it rises above the second
    private const double Weak = 0.3;
    private const double Strong = 0.6;

    private double _last = double.NegativeInfinity;
    private double _force;
    private double _greatestForce;
    private int _direction;
    private bool _isWeak;
    private bool _isNew;

    /// <summary>Call it for every report of the wheel, even while taps are off.</summary>
    public void Add(float turns)
    {
        double pause = Clock.UnscaledTime - _last;
        _last = Clock.UnscaledTime;
        _force = Math.Sign(turns) == _direction ? _force * Math.Exp(-pause / ForceSeconds) : 0.0;
        _direction = Math.Sign(turns);
        _isWeak |= _force < _greatestForce * Weak;
        _force += Math.Abs(turns);
        if (pause > (Math.Abs(turns) < 1f ? SwipePauseSeconds : NotchPauseSeconds) || (_isWeak && _force > _greatestForce * Strong))
        {
            _isNew = true;
            _isWeak = false;
            _greatestForce = 0.0;
        }
        _greatestForce = Math.Max(_greatestForce, _force);
    }

    /// <summary>Whether a new turn has begun since the last call.</summary>
    public bool TakeNew()
    {
        bool isNew = _isNew;
        _isNew = false;
        return isNew;
    }
}
