using Game.App;
using Game.Story;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>
/// A workplace while somebody works there. Its people act by themselves, and now and then something appears that pays when tapped. When that happens, and the
/// level of the workplace, are set from outside.
/// </summary>
public abstract class GA_TimeJobBgBase : ExtendedBehaviour<SM_MiniGame>
{
    protected const float UsualMixSeconds = 0.2f;

    private const string SoundFolder = "spine_minigame/";
    private const float MusicVolume = 0.1f;
    private const float OpeningSeconds = 3.5f;
    private const float AppearSeconds = 3f;
    private const float ArrowAfterSeconds = 2.5f;
    private const float ArrowSway = 12f;
    private const float ArrowSwaySeconds = 0.7f;

    // Set by the template
    public Node goTapObj = null!;
    public Particles TapPs = null!;
    public Puppet skaTapObj = null!;
    public Node goAssist_arrow_coin = null!;
    public Image sprFadeObj = null!;

    /// <summary>How often unused pictures are dropped.</summary>
    public float WaitTime_Second = 180f;

    private readonly HashSet<string> _played = [];
    private bool _isOpen;
    private float _sinceRelease;
    private Tween? _arrow;

    /// <summary>True while the thing that pays is there.</summary>
    public bool isShowTapObj { get; private set; }

    protected static Random Chance => World.Current.Chance;

    protected abstract string Music { get; }

    /// <summary>The clips for waiting and for being tapped.</summary>
    protected abstract (string Ready, string Tapped) TapClips { get; }

    /// <summary>If true, the thing is always there; otherwise it appears when it is due, and disappears after the tap.</summary>
    protected virtual bool StaysWhenTapped => false;

    private Button btnTapObject => goTapObj.Part<Button>("Button");

    private AlphaForAnimObj Alpha => goTapObj.Get<AlphaForAnimObj>()!;

    /// <summary>Fades the workplace in and starts its people and its music.</summary>
    public void InitAnimation()
    {
        _isOpen = true;
        AudioManager.AudioManagerInstance?.StopBGM(0f);
        HideTapObject(isAlphaZero: !StaysWhenTapped);
        if (StaysWhenTapped)
            skaTapObj.Play(TapClips.Tapped, mixSeconds: 0f)?.GoToEnd();
        goAssist_arrow_coin.Part("assist_arrow_coin").MoveYTo(ArrowSway, ArrowSwaySeconds, Ease.InOutSine).Loops(Tween.Forever, LoopKind.BackAndForth);
        BeginLife();
        sprFadeObj.Color = Color.Black;
        sprFadeObj.Node.Active = true;
        sprFadeObj.FadeTo(0f, OpeningSeconds).OnDone(() => sprFadeObj.Node.Active = false);
        PlaySpotSound(Music, new SpotSound(MusicVolume, Loops: true));
        Wait(0.05f, Assets.Release);                    // frees what was on screen before: a workplace needs much memory
    }

    /// <param name="look">From 1 (original) to 3 (completely renovated).</param>
    public abstract void changeSkinByPlaceLv(int look);

    /// <summary>Shows the thing that pays. Until it is tapped, nothing else becomes due.</summary>
    /// <param name="isFadeAnimation">True if the player is watching, so that it has to fade in.</param>
    public void ShowTapObject(bool isFadeAnimation)
    {
        if (isShowTapObj)
            return;
        isShowTapObj = true;
        btnTapObject.Interactable = true;
        PlayTapAnimation_Stop(isFadeAnimation && !StaysWhenTapped);
    }

    public void HideTapObject(bool isAlphaZero)
    {
        btnTapObject.Interactable = false;
        isShowTapObj = false;
        if (isAlphaZero)
            Alpha.changeSkanimeAlpha(0f);
    }

    [FromContent]
    public void Btn_TapObject_Click()
    {
        Tree.Find("SceneManager/TimeJob")?.Get<TimeJobGame_MainManager>()?.GC_PlayingSpot.SpotBgObjectTap(btnTapObject.Node.WorldPosition);
        HideTapObject(isAlphaZero: false);
        TapPs.Play();
        PlayTapAnimation_Tap();
    }

    protected override void OnStart()
    {
        if (!_isOpen)
            InitAnimation();
    }

    protected override void OnUpdate(float delta)
    {
        _sinceRelease += delta;
        if (_sinceRelease < WaitTime_Second)
            return;
        _sinceRelease = 0f;
        Assets.Release();
    }

    protected override void OnDestroyed()
    {
        foreach (string path in _played)
        {
            if (path != Music || AudioManager.AudioManagerInstance?.PlayBGMName == Music)       // other music may already be playing
                AudioExtentions.Stop(path, 0f);
        }
    }

    /// <summary>Starts everybody's first action.</summary>
    protected abstract void BeginLife();

    protected virtual void PlayTapAnimation_Stop(bool isFadeAnimation)
    {
        if (isFadeAnimation)
            Alpha.changeSkanimeAlphaFade(AppearSeconds);
        else
            Alpha.changeSkanimeAlpha(1f);
        skaTapObj.Play(TapClips.Ready, mixSeconds: 0f);
        Image arrow = goAssist_arrow_coin.Part<Image>("assist_arrow_coin");
        arrow.Alpha = 0f;
        goAssist_arrow_coin.Active = true;
        _arrow?.Kill();
        _arrow = arrow.FadeTo(1f, AppearSeconds).Delay(ArrowAfterSeconds);
    }

    protected virtual void PlayTapAnimation_Tap()
    {
        skaTapObj.Play(TapClips.Tapped);
        goAssist_arrow_coin.Active = false;
        PlaySound("button");
    }

    /// <summary>Sets the look of these puppets, from 1 to 3.</summary>
    protected static void Renovate(int level, params ReadOnlySpan<Puppet> puppets)
    {
        foreach (Puppet puppet in puppets)
            puppet.Skin = $"{level:00}";
    }

    /// <summary>Plays a clip once, and then calls the action, unless another clip has been started meanwhile.</summary>
    protected static void Play(Puppet puppet, string clip, Action? then, float mixSeconds = UsualMixSeconds)
    {
        if (puppet.Play(clip, loops: false, mixSeconds: mixSeconds) is { } entry && then is not null)
            entry.Completed += _ => then();
    }

    /// <summary>Hides a person.</summary>
    protected static void Clear(Puppet puppet) => puppet.Play("empty", mixSeconds: 0f);

    protected static bool Happens(float chance) => Chance.NextSingle() < chance;

    protected static float Between(float least, float most) => float.Lerp(least, most, Chance.NextSingle());

    protected static T OneOf<T>(T[] things) => things[Chance.Next(things.Length)];

    /// <summary>Draws one of several things; each number is the upper end of its range.</summary>
    protected static T Draw<T>((float UpTo, T Thing)[] things)
    {
        float drawn = Chance.NextSingle();
        return Array.Find(things, thing => drawn < thing.UpTo).Thing;
    }

    /// <summary>Plays sounds at a puppet's events.</summary>
    protected void AddSounds(Puppet puppet, (string Event, SpotSound Sound)[] sounds) => puppet.EventFired += (_, fired) =>
    {
        foreach ((string name, SpotSound sound) in sounds)
        {
            if (name == fired.Name)
                PlaySpotSound(SoundFolder + (sound.Path ?? name), sound);
        }
    };

    protected void PlaySpotSound(string path, SpotSound sound)
    {
        if (!_played.Add(path) && sound.Loops)
            return;
        AudioExtentions.Play(path, playing =>
        {
            AudioExtentions.SetVolume(playing, sound.Volume);
            if (playing is not null && sound.Loops)
                AudioExtentions.SetLoop(playing, AudioLoopType.Forever);
        });
    }

    /// <summary>Stops a looping sound, which can be started again.</summary>
    protected void Silence(string path)
    {
        AudioExtentions.Stop(path, 0f);
        _played.Remove(path);
    }
}
