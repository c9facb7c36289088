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

    protected override void OnStart()
    {
        Vector2 way = Array.Find(Ways, known => Node.Name.Contains(known.Name, StringComparison.Ordinal)).Way;
        if (way != Vector2.Zero)
            new Sequence(Node).Append(Node.MoveTo(Node.AnchoredPosition + way, 0.5f).Delay(1f)).Loops(Tween.Forever, LoopKind.BackAndForth);
    }
}
