// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class MoveToTarget
{
    public void Go() => Go(_destination);

    public void Wait() => _isMoving = false;
}
