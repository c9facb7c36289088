using System.Collections;

namespace Game.MiniGame;

/// <summary>Behind the lit screen: a shadow brings a cup. On some days nobody comes.</summary>
public sealed class GA_myroom_12 : GA_myroom
{
    public override void PlayAnimation()
    {
        if (isRandomPlayAnimation)
            Run(NowAndThen(BringTea));
    }

    private IEnumerator BringTea()
    {
        yield return Spine_PlayAnimation("12");
        BeginRest();
    }
}
