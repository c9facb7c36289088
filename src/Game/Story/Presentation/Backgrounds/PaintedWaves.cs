using System.Numerics;

namespace Game.Story;

/// <summary>Moves the cloth waves of the stage: one wave for each turn of the paddle wheel, every second row in the other direction.</summary>
public sealed class PaintedWaves : Component
{
    private const float SecondsOfOneTurn = 60f / 24f;

    private static readonly Vector2 Reach = new(22f, 5f);

    private Vector2 _rest;
    private float _turns;

    protected override void OnStart() => _rest = Node.LocalPosition;

    protected override void OnUpdate(float delta)
    {
        _turns = (_turns + delta / SecondsOfOneTurn) % 1f;
        (float across, float up) = MathF.SinCos(_turns * MathF.Tau);
        Node.LocalPosition = _rest + new Vector2(across, up) * Reach * (Node.Index % 2 == 0 ? 1f : -1f);
    }
}
