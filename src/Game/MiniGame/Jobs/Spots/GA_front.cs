namespace Game.MiniGame;

/// <summary>The reception in the foyer: guests enter, wait, sign, and get one of 23 keys. The thing that pays is the goose on the till.</summary>
public sealed class GA_front : GA_TimeJobBgBase
{
    private const string CallSound = "spine_minigame/minigame_front/call";

    private static readonly (string, SpotSound)[] StaffSounds =
    [
        ("key", new SpotSound(0.2f, Path: "minigame_front/key_put")),
        ("minigame_front/take_out", new SpotSound(0.2f)),
        ("minigame_front/put_in", new SpotSound(0.2f)),
        ("minigame_front/whistling1", new SpotSound(0.1f)),
        ("minigame_front/whistling2", new SpotSound(0.1f)),
    ];

    private static readonly (string, SpotSound)[] GuestSounds =
    [
        ("minigame_front/key", new SpotSound(0.2f)),
        ("minigame_front/key_put", new SpotSound(0.2f)),
        ("minigame_front/writing", new SpotSound(0.6f)),
    ];

    // Set by the template
    public GA_front_Mob[] goMob = [];
    public Puppet skaManager = null!;
    public Puppet skaNeko = null!;
    public Puppet skaFront_Bg = null!;
    public Puppet skaPrant_1 = null!;
    public Puppet skaPrant_2 = null!;

    private readonly Queue<GA_front_Mob> _nextGuests = new();
    private readonly Queue<int> _freePlaces = new();

    /// <summary>True if 小滿 has no guest.</summary>
    public bool bNeko_OK { get; set; } = true;

    /// <summary>True if 大暑 has no guest and is working.</summary>
    public bool bManager_OK { get; set; } = true;

    /// <summary>
    /// True if nobody is walking through the waiting area: guests do so one at a time. Nobody walks to 小滿 either while a guest of 大暑 is about to turn round.
    /// </summary>
    public bool IsWayFree(bool toNeko) => !Array.Exists(goMob, guest => guest.IsWalking || toNeko && guest.IsAboutToCross);

    protected override string Music => "bgm/minigame_bgm/help_front";

    protected override (string, string) TapClips => ("front_tap", "front_stop");

    protected override bool StaysWhenTapped => true;

    /// <summary>In its original look there are hardly any plants.</summary>
    public override void changeSkinByPlaceLv(int look)
    {
        Renovate(look, skaFront_Bg);
        if (look > 1)
            Renovate(look, skaPrant_1, skaPrant_2);
    }

    /// <summary>Frees a waiting position.</summary>
    public void LeavePlace(int place) => _freePlaces.Enqueue(place);

    /// <summary>Called when a guest has his key. He can come again after all others.</summary>
    public void Leave(GA_front_Mob guest) => _nextGuests.Enqueue(guest);

    protected override void BeginLife()
    {
        AddSounds(skaNeko, StaffSounds);
        AddSounds(skaManager, StaffSounds);
        foreach (GA_front_Mob guest in goMob)
            AddSounds(guest.skaMob, GuestSounds);
        GA_front_Mob[] guests = [.. goMob];
        int[] places = [1, 2, 3, 4, 5, 6];
        Chance.Shuffle(guests);
        Chance.Shuffle(places);
        Array.ForEach(guests, Leave);
        Array.ForEach(places, LeavePlace);
        CallNext();
        skaNeko.Play("stop", loops: true);
        BeginManager();
    }

    protected override void PlayTapAnimation_Stop(bool isFadeAnimation)
    {
        base.PlayTapAnimation_Stop(isFadeAnimation);
        PlaySpotSound(CallSound, new SpotSound(0.1f, Loops: true));
    }

    protected override void PlayTapAnimation_Tap()
    {
        base.PlayTapAnimation_Tap();
        Silence(CallSound);
    }

    private void CallNext()
    {
        bool isFree = IsWayFree(toNeko: false);
        if (isFree && _nextGuests.TryDequeue(out GA_front_Mob? guest))
            guest.Come(_freePlaces.Dequeue());
        Wait(isFree ? Between(5f, 15f) : 0.5f, CallNext);
    }

    /// <summary>On some evenings he does not work, and 小滿 does everything.</summary>
    private void BeginManager()
    {
        float mood = Chance.NextSingle();
        bManager_OK = mood >= 0.16f;
        if (mood < 0.08f)
            Doze("sabori1");
        else
            skaManager.Play(bManager_OK ? "stop" : "sabori3", loops: true);
    }

    private void Doze(string clip) => Play(skaManager, clip, () => Doze(Happens(0.8f) ? "sabori1" : "sabori2"));
}
