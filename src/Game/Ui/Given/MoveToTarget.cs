// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class MoveToTarget
{
    public void Go() => Go(_destination);

    public void Wait() => _isMoving = false;
}
