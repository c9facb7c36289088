// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public sealed class GameSettingSO : SingletonTableAsset<GameSettingSO>
{
    public float _ballSpeed;
    public float _inputSpeed;
    public int _platformGap;
}
