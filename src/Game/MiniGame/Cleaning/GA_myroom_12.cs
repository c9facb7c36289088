using System.Collections;

namespace Game.MiniGame;

/// <summary>The room behind the lit screen: on some days a shadow brings a cup now and then.</summary>
public sealed class GA_myroom_12 : GA_myroom
{
    public override void PlayAnimation()
    {
        if (isRandomPlayAnimation)
            Run(EachHalfMinute(BringTea));
    }

    private IEnumerator BringTea()
    {
        yield return Spine_PlayAnimation("12");
        BeginRest();
    }
}
