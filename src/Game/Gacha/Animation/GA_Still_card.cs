using System.Collections;

namespace Game.Gacha;

/// <summary>
/// The animation of a completed card of the highest rarity. After a draw, its clip raises the event "comp" when the picture is complete: the animation comes to
/// rest, the word for "complete" appears, and then a tap continues. In the gallery it keeps moving; the first tap shows the still picture, the next closes it.
/// </summary>
public abstract class GA_Still_card : GA_Still_card_Base
{
    private const float fChangeSpan = 0.3f;

    /// <summary>Time from the event until everything stands still.</summary>
    private const float fSpanStopFromEvent = 3f;
    private const float FlickerChance = 0.2f;
    private const float FlickerAlpha = 76f / 255f;

    // Set by the template
    public Image spFadeObj = null!;
    public Image spImg = null!;
    public Node goTapScreenText = null!;
    public Puppet? skanimeEffect;

    private bool _isPlaying = true;
    private bool _isWhole;

    /// <summary>What the animation does when the picture is complete.</summary>
    protected enum Rest
    {
        SlowsDown,
        StopsAtOnce,
        GoesOn,
    }

    /// <summary>The card's id.</summary>
    protected abstract string Card { get; }

    /// <summary>The puppet that raises the events.</summary>
    protected abstract Puppet Main { get; }

    protected abstract Layer[] Layers { get; }

    protected virtual Color OpeningColor => Color.White;

    protected virtual float OpeningSeconds => 1.5f;

    protected virtual Rest WhenWhole => Rest.SlowsDown;

    /// <summary>Time from the event until the word for "complete" appears.</summary>
    protected virtual float WordAfter => fSpanStopFromEvent - 1f;

    protected virtual bool Flickers => false;

    public void startAnimation()
    {
        Main.EventFired += (_, fired) => OnEvent(fired.Name);
        PlayLayers(speed: 1f);
        skanimeEffect?.Play("light", loops: false, mixSeconds: 0f);
        MoveLayers();
    }

    /// <summary>Replaces the animation by the still picture. Several layers fade out meanwhile; a single one stays until the picture covers it.</summary>
    public void changeAnimeToImg()
    {
        if (!_isPlaying)
            return;
        _isPlaying = false;
        float fade = Layers.Length > 1 ? fChangeSpan : 0f;
        foreach (Puppet puppet in AllPuppets())
            puppet.FadeTo(0f, fade).Delay(fChangeSpan - fade);
        spImg.Sprite = CardPictures.Card(Card);
        spImg.Alpha = 0f;
        spImg.Node.Active = true;
        spImg.FadeTo(1f, fChangeSpan);
        uiBtn.SetListener(destroyObj);
    }

    public void destroyObj()
    {
        AcEndAnimation?.Invoke();
        Node.Destroy();
    }

    /// <summary>Closes it together with the rest of the card's animation.</summary>
    public void tapActionInGacha() => Gacha_CompAnime.Current?.destroySpineObj();

    /// <summary>Moves the layers to their positions one after another, which gives the picture depth.</summary>
    protected virtual void MoveLayers()
    {
    }

    protected override void OnCreated() => uiBtn.SetListener(changeAnimeToImg);

    protected override void OnStart()
    {
        goTapScreenText.Active = false;
        spFadeObj.Color = OpeningColor;
        spFadeObj.Node.Active = true;
        spFadeObj.FadeTo(0f, OpeningSeconds);
        PlayLayers(speed: 0f);                          // otherwise its end could be seen through the light
        Wait(0.8f, startAnimation);
    }

    private void PlayLayers(float speed)
    {
        foreach (Layer layer in Layers)
        {
            if (layer.Puppet is not { } puppet)
                continue;
            puppet.Play(layer.Clip, loops: layer.Loops, mixSeconds: 0f);
            puppet.TimeScale = speed;
        }
    }

    private IEnumerable<Puppet> AllPuppets() => Layers.Select(layer => layer.Puppet).Append(skanimeEffect).OfType<Puppet>();

    private void OnEvent(string name)
    {
        if (name == "comp" && !_isWhole && Gacha_CompAnime.Current is not null)
            Run(BecomeWhole());
        else if (name == "flash" && Flickers)
            Run(Flicker());
    }

    private IEnumerator BecomeWhole()
    {
        _isWhole = true;
        foreach (Puppet puppet in WhenWhole == Rest.GoesOn ? [] : AllPuppets())
            Tween.To(Node, () => puppet.TimeScale, speed => puppet.TimeScale = speed, 0f, WhenWhole == Rest.SlowsDown ? fSpanStopFromEvent : 0f);
        Wait(WordAfter, () => Gacha_CompAnime.Current?.completeEffectPlay());
        yield return Waits.Seconds(fSpanStopFromEvent + 5f);
        uiBtn.SetListener(tapActionInGacha);
        btnEnable(true);
        goTapScreenText.Active = true;
    }

    /// <summary>Flickers once, or sometimes twice.</summary>
    private IEnumerator Flicker()
    {
        spFadeObj.Node.Active = true;
        for (int left = World.Current.Chance.NextSingle() <= FlickerChance ? 2 : 1; left > 0; left--)
        {
            spFadeObj.Color = Color.White.WithAlpha(FlickerAlpha);
            yield return spFadeObj.FadeTo(0f, fChangeSpan);
        }
    }

    /// <param name="Puppet">Null if the card has no such layer.</param>
    protected readonly record struct Layer(Puppet? Puppet, string Clip, bool Loops = true);
}
