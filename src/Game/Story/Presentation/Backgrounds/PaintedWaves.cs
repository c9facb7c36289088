using System.Numerics;

namespace Game.Story;

/// <summary>The cloth waves of the stage: the paddle wheel rocks them, one turn, one wave. Every second row goes the other way.</summary>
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
