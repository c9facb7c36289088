// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Ui;

public sealed partial class MoveToTarget
{
    public void Go() => Go(_destination);

    public void Wait() => _isMoving = false;
}
