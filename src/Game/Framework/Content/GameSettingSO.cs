namespace Game.Framework;

public sealed class GameSettingSO : SingletonTableAsset<GameSettingSO>
{
    public float _ballSpeed;
    public float _inputSpeed;
    public int _platformGap;
}
