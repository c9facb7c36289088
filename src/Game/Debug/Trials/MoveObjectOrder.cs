using System.Numerics;
using Game.App;

namespace Game.Debug;

/// <summary>Somebody wanders over a floor, faster while Shift is held; whoever stands lower is drawn in front. M switches to the arrow keys and back.</summary>
public sealed class MoveObjectOrder : ExtendedBehaviour
{
    private const float LegsPerSecond = 2f;
    private const float LegsPerSecondRunning = 4f;

    // Set by the template
    public Node MoveTarget = null!;
    public Node ParentPanel = null!;
    public bool Move_ManualMode;
    public float Move_Manual_Speed = 5f;

    private Vector2 _start;
    private Vector2 _end;

    /// <summary>How much of the current walk is done, from 0 to 1.</summary>
    private float _share = 1f;

    private Vector2 Most => (ParentPanel.Size - MoveTarget.Size) / 2f;

    protected override void OnUpdate(float delta)
    {
        MoveTarget.GetOrAdd<SortingGroup>().Order = -(int)MoveTarget.LocalPosition.Y;
        if (Input.KeyDown("M"))
            Move_ManualMode = !Move_ManualMode;
        if (Move_ManualMode)
            MoveTarget.LocalPosition = Vector2.Clamp(MoveTarget.LocalPosition + Move_Manual_Speed * new Vector2(Held("Right") - Held("Left"), Held("Up") - Held("Down")), -Most, Most);
        else
            Move_Auto(delta);
    }

    private static float Held(string key) => Input.KeyHeld(key) ? 1f : 0f;

    /// <summary>Every walk takes the same time, however long it is.</summary>
    private void Move_Auto(float delta)
    {
        if (_share >= 1f)
        {
            Random chance = World.Current.Chance;
            (_start, _end) = (MoveTarget.LocalPosition, Most * new Vector2(2f * chance.NextSingle() - 1f, 2f * chance.NextSingle() - 1f));
            _share = 0f;
        }
        _share += delta * (Input.KeyHeld("Shift") ? LegsPerSecondRunning : LegsPerSecond);
        MoveTarget.LocalPosition = Vector2.Lerp(_start, _end, MathF.Min(1f, _share));
    }
}
