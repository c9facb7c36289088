using System.Collections;

namespace Game.MiniGame;

/// <summary>In the steamer: somebody lifts the lid, and decides against it.</summary>
public sealed class GA_myroom_11 : GA_myroom
{
    public override void PlayAnimation() => Run(NowAndThen(LiftLid));

    private IEnumerator LiftLid()
    {
        yield return Spine_PlayAnimation("11");
        BeginRest();
    }
}
