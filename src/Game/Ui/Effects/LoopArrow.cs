using System.Numerics;

namespace Game.Ui;

/// <summary>An arrow that nudges in its own direction, which is part of its node's name.</summary>
public sealed class LoopArrow : Component
{
    private static readonly (string Name, Vector2 Way)[] Ways =          // the first match is used
    [
        ("Top", new Vector2(0f, 40f)),
        ("Left", new Vector2(-40f, 0f)),
        ("Right", new Vector2(40f, 0f)),
    ];

    private Vector2 _way;
    private float _gone;

    protected override void OnStart()
    {
        _way = Array.Find(Ways, row => Node.Name.Contains(row.Name, StringComparison.Ordinal)).Way;
        if (_way != Vector2.Zero)
            new Sequence(Node).Append(Tween.To(Node, () => _gone, Go, 1f, 0.5f).Delay(1f)).Loops(Tween.Forever, LoopKind.BackAndForth);
    }

    /// <summary>Moves by the difference to the last frame, because the position itself may change when the window is resized.</summary>
    private void Go(float share)
    {
        Node.AnchoredPosition += (share - _gone) * _way;
        _gone = share;
    }
}
