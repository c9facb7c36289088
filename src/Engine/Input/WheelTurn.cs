namespace Engine;

/// <summary>
/// Tells one turn of the wheel from the next. A swipe on a touchpad comes as a hundred small parts, which run on for up to two seconds after the fingers
/// have left it: ever weaker, and at last with gaps between them. The next swipe does not wait for their end; it is known by its new force.
/// </summary>
internal sealed class WheelTurn
{
    private const double RestOfNotches = 0.12;
    private const double RestOfParts = 0.3;
    private const double ForceSeconds = 0.1;
    private const double Weak = 0.33;
    private const double Strong = 0.6;

    private double _last = double.NegativeInfinity;
    private double _force;
    private double _most;
    private bool _isWeak;
    private bool _isNew;

    /// <summary>Call it for every report of the wheel, even while taps are off.</summary>
    public void Feel(float turns)
    {
        double rest = Clock.UnscaledTime - _last;
        _last = Clock.UnscaledTime;
        _force = _force * Math.Exp(-rest / ForceSeconds) + Math.Abs(turns);
        _isWeak |= _force < _most * Weak;
        if (rest > (Math.Abs(turns) < 1f ? RestOfParts : RestOfNotches) || (_isWeak && _force > _most * Strong))
        {
            _isNew = true;
            _isWeak = false;
            _most = 0.0;
        }
        _most = Math.Max(_most, _force);
    }

    /// <summary>Whether a new turn has begun since the last call.</summary>
    public bool TakeNew()
    {
        bool isNew = _isNew;
        _isNew = false;
        return isNew;
    }
}
