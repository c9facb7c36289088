using System.Collections;
using System.Numerics;

namespace Game.Ui;

/// <summary>Pauses, dips and hops back up, again and again.</summary>
public sealed class ctrlPeriod : Component
{
    private const float RestSeconds = 0.7f;
    private const float MoveSeconds = 0.3f;
    private static readonly Vector2 Way = new(0f, 5f);

    private Tween? _hop;
    private Vector2 _place;

    protected override void OnEnabled()
    {
        _place = Node.AnchoredPosition;
        Run(Hop());
    }

    protected override void OnDisabled()
    {
        _hop?.Kill();
        Node.AnchoredPosition = _place;
    }

    private IEnumerator Hop()
    {
        while (true)
        {
            yield return Waits.Seconds(RestSeconds);
            yield return _hop = Node.MoveTo(_place - Way, MoveSeconds, Ease.InOutQuad);
            yield return _hop = Node.MoveTo(_place + Way, MoveSeconds, Ease.InOutQuad);
        }
    }
}
