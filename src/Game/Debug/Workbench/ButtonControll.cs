using System.Numerics;

namespace Game.Debug;

/// <summary>A button that floats over the game. It can be dragged or flicked aside when it covers something, but never leaves the screen.</summary>
public sealed class ButtonControll : Component, IDrag
{
    private const float Slowness = 250f;
    private const float Rest = 0.98f;
    private const float FramesPerSecond = 60f;

    private Vector2 _start;
    private Vector2 _speed;

    public void OnDragBegin(Pointer pointer)
    {
        _start = pointer.Start;
        _speed = Vector2.Zero;
    }

    public void OnDrag(Pointer pointer) => Move(pointer.Delta);

    public void OnDragEnd(Pointer pointer) => _speed = (pointer.Position - _start) / Slowness;

    protected override void OnUpdate(float delta) => MoveSwipe(Clock.UnscaledDelta * FramesPerSecond);

    private void MoveSwipe(float frames)
    {
        Move(_speed * frames);
        _speed *= MathF.Pow(Rest, frames);
    }

    private void Move(Vector2 way)
    {
        Vector2 room = (Screen.Size - Node.Size) / 2f;
        Node.WorldPosition = Vector2.Clamp(Node.WorldPosition + way, -room, room);
    }
}
