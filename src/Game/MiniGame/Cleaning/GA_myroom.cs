using System.Collections;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A room, and what moves in it by itself now and then.</summary>
public abstract class GA_myroom : ExtendedBehaviour
{
    private const int Draws = 101;
    private const int OnChance = 45;
    private const float FirstSeconds = 10f;
    private const float PeriodSeconds = 30f;

    public Puppet SkAnima_myroom = null!;               // set by the template

    /// <summary>Nearly every second time.</summary>
    protected static bool isRandomPlayAnimation => World.Current.Chance.Next(Draws) < OnChance;

    /// <summary>How the room looks while nothing happens. It also puts away what is not seen yet.</summary>
    protected virtual string Rest => "still";

    /// <summary>Lets things happen from now on.</summary>
    public abstract void PlayAnimation();

    /// <summary>Which of the rooms that share a drawing this is: "07".</summary>
    public virtual void Spine_SetSkin(string name)
    {
    }

    protected override void OnCreated()
    {
        SkAnima_myroom.EventFired += (_, told) =>
        {
            if (told.Sound != "")
                AudioExtentions.Play(told.Sound);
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

    /// <summary>Something that may happen every half minute.</summary>
    protected IEnumerator NowAndThen(Func<IEnumerator> happening)
    {
        yield return Waits.Seconds(FirstSeconds);
        while (true)
        {
            if (isRandomPlayAnimation)
                yield return happening();
            yield return Waits.Seconds(PeriodSeconds);
        }
    }
}
