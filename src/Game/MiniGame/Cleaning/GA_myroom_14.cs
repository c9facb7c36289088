using System.Collections;

namespace Game.MiniGame;

/// <summary>The room in a clock: on some days two doors open, people ride by three times, and the doors shut.</summary>
public sealed class GA_myroom_14 : GA_myroom
{
    private const float FirstSeconds = 5f;
    private const int Rounds = 3;

    public override void PlayAnimation()
    {
        if (isRandomPlayAnimation)
            Run(Strike());
    }

    private IEnumerator Strike()
    {
        yield return Waits.Seconds(FirstSeconds);
        while (true)
        {
            yield return Spine_PlayAnimation("14");
            for (int i = 0; i < Rounds; i++)
                yield return Spine_PlayAnimation("14_loop");
            yield return Spine_PlayAnimation("14_end");
            BeginRest();
            yield return Waits.Seconds(World.Current.Chance.Next(1, 3));
        }
    }
}
