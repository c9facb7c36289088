using System.Numerics;

namespace Game.Ui;

/// <summary>Nudges to the side where it leads: its node's name says which.</summary>
public sealed class LoopArrow : Component
{
    private static readonly (string Name, Vector2 Way)[] Ways =          // the first that fits
    [
        ("Top", new Vector2(0f, 40f)),
        ("Left", new Vector2(-40f, 0f)),
        ("Right", new Vector2(40f, 0f)),
    ];

    private Vector2 _way;
    private float _gone;

    protected override void OnStart()
    {
        _way = Array.Find(Ways, known => Node.Name.Contains(known.Name, StringComparison.Ordinal)).Way;
        if (_way != Vector2.Zero)
            new Sequence(Node).Append(Tween.To(Node, () => _gone, Go, 1f, 0.5f).Delay(1f)).Loops(Tween.Forever, LoopKind.BackAndForth);
    }

    /// <summary>From wherever it stands by now: the window may have another shape.</summary>
    private void Go(float share)
    {
        Node.AnchoredPosition += (share - _gone) * _way;
        _gone = share;
    }
}
