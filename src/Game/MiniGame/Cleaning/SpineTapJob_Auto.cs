using System.Numerics;

namespace Game.MiniGame;

/// <summary>發條小滿, who works while she does not.</summary>
public sealed class SpineTapJob_Auto : SpineTapJob_CharacterBase
{
    public override void Move_PlayFront(Vector2 fromPosition, Vector2 toPosition, bool isRun)
    {
    }

    public override void Move_Start()
    {
    }

    public override void Move_Stop()
    {
    }

    public override PuppetEntry? Clean_PlayFront(string trashRarity, float timeScale, float mixDuration) => null;

    public void PlayAutoModeMoveSE(bool isPlay)
    {
    }
}
