namespace Game.Ui;

/// <summary>
/// Lets the player skip something by holding a button for one second, shown by a ring that fills. The hint is visible at the beginning and while the button is
/// held.
/// </summary>
public sealed class SkipGauge
{
    private readonly Group _hint;
    private readonly Image _ring;
    private readonly LongPressGetValue _press;
    private Tween _fade;
    private float _held;
    private bool _isHeld;

    public SkipGauge(Group hint, Image ring, LongPressGetValue press)
    {
        (_hint, _ring, _press) = (hint, ring, press);
        ring.Fill = 0f;
        hint.Alpha = 0f;
        _fade = new Sequence(hint.Node).Append(hint.FadeTo(1f, 0.1f)).Interval(4f).Append(hint.FadeTo(0f, 1f));
    }

    /// <summary>Must be called once per frame. Returns true in the frame after the ring is full.</summary>
    public bool IsFilledBy(float delta)
    {
        if (_press.isPressDown != _isHeld)
        {
            _isHeld = !_isHeld;
            _held = _ring.Fill = 0f;
            _fade.Kill();
            _fade = _hint.FadeTo(_isHeld ? 1f : 0f, _isHeld ? 0.3f : 0.2f);
        }
        if (!_isHeld)
            return false;
        if (_ring.Fill >= 1f)
            return true;
        _held += delta;
        _ring.Fill = MathF.Min(1f, _held);
        return false;
    }
}
