using System.Collections;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A room, with the small things that move in it by themselves.</summary>
public abstract class GA_myroom : ExtendedBehaviour
{
    private const int Draws = 101;
    private const int OnChance = 45;
    private const float FirstSeconds = 10f;
    private const float PeriodSeconds = 30f;

    public Puppet SkAnima_myroom = null!;               // set by the template

    /// <summary>True nearly every second time.</summary>
    protected static bool isRandomPlayAnimation => World.Current.Chance.Next(Draws) < OnChance;

    /// <summary>The clip for the room at rest. It also hides what only other clips show.</summary>
    protected virtual string Rest => "still";

    /// <summary>Starts the room's own animations.</summary>
    public abstract void PlayAnimation();

    /// <summary>Selects one of several rooms that share a drawing: "07".</summary>
    public virtual void Spine_SetSkin(string name)
    {
    }

    protected override void OnCreated()
    {
        SkAnima_myroom.EventFired += (_, fired) =>
        {
            if (fired.Sound != "")
                AudioExtentions.Play(fired.Sound);
        };
        BeginRest();
    }

    protected void BeginRest() => SkAnima_myroom.Play(Rest, loops: true, mixSeconds: 0f);

    /// <summary>Plays a clip once, as a step of a routine.</summary>
    protected IWait Spine_PlayAnimation(string name, int track = 0, float mixSeconds = 0f)
    {
        PuppetEntry? entry = SkAnima_myroom.Play(name, track, loops: false, mixSeconds);
        return Waits.Until(() => entry is null or { IsComplete: true } or { IsOver: true });
    }

    /// <summary>Runs something every half minute, or nearly every second time.</summary>
    protected IEnumerator EachHalfMinute(Func<IEnumerator> happening, bool isRandom = false)
    {
        yield return Waits.Seconds(FirstSeconds);
        while (true)
        {
            if (!isRandom || isRandomPlayAnimation)
                Run(happening());
            yield return Waits.Seconds(PeriodSeconds);
        }
    }
}
