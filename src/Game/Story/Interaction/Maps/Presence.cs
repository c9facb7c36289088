namespace Game.Story;

/// <summary>
/// Shows and hides a thing in a place, at once or by a fade. The last call wins and cancels the one before; a fade to the state that it already has, or is on
/// its way to, is ignored.
/// </summary>
public sealed class Presence : Component, IDrawScope
{
    private Tween? _fade;
    private float _alpha = 1f;

    /// <summary>It is visible, and not fading out.</summary>
    public bool IsThere => Node.Active && !IsLeaving;

    public bool IsLeaving { get; private set; }

    public static Presence Of(Node node) => node.GetOrAdd<Presence>();

    public void Show(float seconds = 0f)
    {
        if (IsThere && seconds > 0f)
            return;
        float from = IsLeaving ? _alpha : 0f;
        CancelFade();
        Node.Active = true;
        if (seconds <= 0f)
            return;
        _alpha = from;
        _fade = Tween.To(Node, () => _alpha, value => _alpha = value, 1f, seconds);
    }

    public void Hide(float seconds = 0f)
    {
        if (!IsThere && seconds > 0f)
            return;
        float from = _alpha;
        CancelFade();
        if (seconds <= 0f)
        {
            Node.Active = false;
            return;
        }
        _alpha = from;
        IsLeaving = true;
        _fade = Tween.To(Node, () => _alpha, value => _alpha = value, 0f, seconds).OnDone(() => Hide());
    }

    void IDrawScope.Enter(ref DrawScope scope) => scope.Alpha *= _alpha;

    private void CancelFade()
    {
        _fade?.Kill();
        _fade = null;
        IsLeaving = false;
        _alpha = 1f;
    }
}
