using System.Collections;

namespace Game.MiniGame;

/// <summary>The room in a paper storm, which comes on some days only.</summary>
public sealed class GA_myroom_15 : GA_myroom
{
    private const int Over = 1;
    private const int ThunderPercent = 20;

    public override void PlayAnimation()
    {
        if (isRandomPlayAnimation)
            Run(Storm());
    }

    private IEnumerator Storm()
    {
        yield return Spine_PlayAnimation("15", mixSeconds: 0.2f);
        SkAnima_myroom.Play("15_loop", loops: true, mixSeconds: 0f)?.Completed += _ =>
        {
            if (World.Current.Chance.Next(100) < ThunderPercent)
                Run(Thunder());
        };
    }

    private IEnumerator Thunder()
    {
        yield return Spine_PlayAnimation("15_thunder", Over);
        SkAnima_myroom.Stop(Over, mixSeconds: 0f);
    }
}
