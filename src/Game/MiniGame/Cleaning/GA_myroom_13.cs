using System.Collections;

namespace Game.MiniGame;

/// <summary>The room without a roof: it snows, and now and then the snowman sneezes.</summary>
public sealed class GA_myroom_13 : GA_myroom
{
    private const int Over = 1;

    protected override string Rest => "13";

    public override void PlayAnimation() => Run(EachHalfMinute(PlayGimmick, isRandom: true));

    private IEnumerator PlayGimmick()
    {
        yield return Spine_PlayAnimation("13_2", Over);
        SkAnima_myroom.Stop(Over);
    }
}
