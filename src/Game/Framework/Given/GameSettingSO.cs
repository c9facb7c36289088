// These members work, but the game itself does not call them.

namespace Game.Framework;

public sealed class GameSettingSO : SingletonTableAsset<GameSettingSO>
{
    public float _ballSpeed;
    public float _inputSpeed;
    public int _platformGap;
}
