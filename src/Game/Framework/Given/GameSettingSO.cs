// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

public sealed class GameSettingSO : SingletonTableAsset<GameSettingSO>
{
    public float _ballSpeed;
    public float _inputSpeed;
    public int _platformGap;
}
