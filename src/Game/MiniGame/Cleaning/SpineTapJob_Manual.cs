using System.Numerics;

namespace Game.MiniGame;

/// <summary>小滿, who cleans herself.</summary>
public sealed class SpineTapJob_Manual : SpineTapJob_CharacterBase
{
    /// <summary>She rests and talks.</summary>
    public bool isBreakAnimation { get; set; }

    /// <summary>"skin_03"</summary>
    public void Spine_SetSkin(string property)
    {
    }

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
}
