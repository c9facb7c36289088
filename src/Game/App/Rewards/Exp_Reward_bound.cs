using System.Numerics;

namespace Game.App;

/// <summary>A piece of experience that jumps out of something, up and to the right, and bounces.</summary>
public sealed class Exp_Reward_bound : ExtendedBehaviour<SceneBaseManager>
{
    private const float GrowSeconds = 0.5f;
    private const float Gravity = 300f;
    private const float Bounce = 0.6f;

    public Curve Acurve = null!;                        // set by the template

    /// <summary>The maximum speed, in units per second.</summary>
    public float jumpForce = 120f;

    private Vector2 _speed;
    private float _ground;

    protected override void OnStart()
    {
        Random chance = World.Current.Chance;
        _speed = new Vector2(chance.NextSingle(), chance.NextSingle()) * jumpForce;
        _ground = Node.LocalPosition.Y;
        Node.ScaleTo(1.2f, GrowSeconds).Ease(Acurve);
    }

    protected override void OnUpdate(float delta)
    {
        _speed.Y -= Gravity * delta;
        Node.LocalPosition += _speed * delta;
        if (Node.LocalPosition.Y >= _ground || _speed.Y >= 0f)
            return;
        Node.LocalPosition = Node.LocalPosition with { Y = _ground };
        _speed = new Vector2(_speed.X, -_speed.Y) * Bounce;
    }
}
