using System.Collections;

namespace Game.MiniGame;

/// <summary>The room in a steamer: now and then somebody lifts the lid.</summary>
public sealed class GA_myroom_11 : GA_myroom
{
    public override void PlayAnimation() => Run(EachHalfMinute(LiftLid, isRandom: true));

    private IEnumerator LiftLid()
    {
        yield return Spine_PlayAnimation("11");
        BeginRest();
    }
}
