namespace Game.MiniGame;

/// <summary>The bar: 白露 serves guests who row past her large window, and one on a stool.</summary>
public sealed class GA_bar : GA_TimeJobBgBase
{
    private static readonly (string, SpotSound)[] GuestSounds =
    [
        ("minigame_dining/cup_down", new SpotSound(0.3f)),
        ("minigame_dining/cup_put", new SpotSound(0.3f)),
        ("minigame_dining/cup_up", new SpotSound(0.3f)),
        ("minigame_dining/dish_put", new SpotSound(0.3f)),
    ];

    private static readonly (string, SpotSound)[] MenouSounds =
    [
        ("minigame_dining/cup_down", new SpotSound(0.3f)),
        ("minigame_dining/cup_put", new SpotSound(0.3f)),
        ("minigame_dining/cup_up", new SpotSound(0.3f)),
        ("minigame_dining/glass_multiple", new SpotSound(0.3f)),
        ("minigame_bar/ice_glass", new SpotSound(0.3f)),
        ("minigame_bar/ice_cup1", new SpotSound(0.3f)),
        ("minigame_bar/ice_cup2", new SpotSound(0.3f)),
        ("minigame_bar/tea_spoon", new SpotSound(0.3f)),
        ("minigame_bar/plug_open", new SpotSound(0.3f)),
        ("minigame_bar/plug_close", new SpotSound(0.1f)),
        ("minigame_bar/unplug", new SpotSound(0.3f)),
        ("minigame_bar/pouring_water", new SpotSound(0.3f)),
        ("minigame_bar/pouring_water2_2", new SpotSound(0.3f)),
        ("minigame_bar/pour1", new SpotSound(0.3f)),
        ("minigame_bar/pour2", new SpotSound(0.3f)),
    ];

    private static readonly (string, SpotSound)[] NekoSounds =
    [
        ("minigame_bar/ice_break", new SpotSound(0.1f)),
        ("minigame_bar/cleaner", new SpotSound(0.05f, Loops: true)),
        ("drink_straw", new SpotSound(0.2f)),
    ];

    // What 霜降 and 立秋 do between their usual clips; each number is the upper end of a range of chances
    private static readonly (float, string)[] KirikoIdles = [(0.1f, "kiriko_nozoki"), (0.2f, "kiriko_smile"), (1f, "kiriko_stop")];
    private static readonly (float, string)[] OsotoIdles =
        [(0.2f, "osoto_crossleg"), (0.3f, "osoto_ter"), (0.4f, "osoto_unazuku"), (1f, "osoto_stop")];

    /// <summary>What the guest on the stool can do next, with chances and the state it leads to.</summary>
    private static readonly Dictionary<Stool, (float, (string, Stool))[]> Evening = new()
    {
        [Stool.Sits] = [(1f, ("_bar1", Stool.Looks))],
        [Stool.Looks] = [(0.5f, ("_bar1", Stool.Sits)), (1f, ("_bar2", Stool.HasGlass))],
        [Stool.HasGlass] = [(0.5f, ("_bar3", Stool.Drinks)), (1f, ("_bar5", Stool.Drinks))],
        [Stool.Drinks] = [(0.3f, ("_bar3", Stool.Drinks)), (0.6f, ("_bar5", Stool.Drinks)), (1f, ("_bar4", Stool.Sits))],
    };

    private static readonly string[] NekoChores = ["bar01", "bar02", "bar03"];

    /// <summary>Guests who come by boat: indices of guests 2, 3 and 6.</summary>
    private static readonly int[] InBoats = [1, 2, 5];

    /// <summary>Guests who use the stool: indices of guests 1, 4 and 5.</summary>
    private static readonly int[] OnStool = [0, 3, 4];

    // Set by the template
    public Puppet skaKiriko = null!;
    public Puppet skaOsoto = null!;
    public Puppet skaNeko = null!;
    public Puppet skaNekoIce = null!;
    public Puppet skaMenou = null!;
    public Puppet skaBg = null!;
    public Puppet skaBg_bar = null!;
    public Puppet[] skaMobu = [];
    public Node goLight = null!;

    private int _boatman;
    private bool _hasOrdered;

    private enum Stool
    {
        Sits,
        Looks,
        HasGlass,
        Drinks,
    }

    protected override string Music => "bgm/minigame_bgm/help_bar";

    protected override (string, string) TapClips => ("bar_stop", "bar_tap");

    public override void changeSkinByPlaceLv(int look)
    {
        Renovate(look, skaBg, skaBg_bar);
        goLight.Active = look == 3;
    }

    /// <summary>Shows a guest in a boat. He passes twice before he orders.</summary>
    /// <param name="entry">His index.</param>
    [FromContent]
    public void Test_mobu_window_Anime(int entry)
    {
        _boatman = entry;
        Row("_bar1", () =>
        {
            Clear(skaMobu[_boatman]);
            Wait(3f, () => Row("_bar1", PassWindow));
        });
    }

    protected override void BeginLife()
    {
        foreach (Puppet guest in skaMobu)
            AddSounds(guest, GuestSounds);
        AddSounds(skaOsoto, GuestSounds);
        AddSounds(skaMenou, MenouSounds);
        AddSounds(skaNeko, NekoSounds);
        foreach (int entry in InBoats)
            skaMobu[entry].EventFired += OnWindowGuestEvent;
        skaMenou.EventFired += OnMenouEvent;

        Idle(skaKiriko, "kiriko_stop", KirikoIdles);
        if (Happens(0.2f))
            Idle(skaOsoto, "osoto_stop", OsotoIdles);
        string work = OneOf(NekoChores);
        skaNeko.Play(work, loops: true);
        skaNekoIce.Play(work == "bar01" ? "ice" : "empty", mixSeconds: 0f);
        skaMenou.Play("menou_bar1", loops: true);
        if (!Happens(0.2f))
            Test_mobu_window_Anime(OneOf(InBoats));
        if (!Happens(0.8f))
            Sit(OneOf(OnStool), Stool.Sits);
    }

    protected override void PlayTapAnimation_Tap()
    {
        base.PlayTapAnimation_Tap();
        PlaySpotSound("spine_minigame/minigame_dining/glass_multiple", new SpotSound(0.5f));
    }

    /// <summary>He just waves, or he orders, but drifts away before he is served, and rows round the ship.</summary>
    private void PassWindow()
    {
        if (Happens(0.4f))
        {
            Row("_bar1", PassWindow);
            return;
        }
        _hasOrdered = true;
        Row("_bar2", () => Row("_bar1"));
    }

    private void OnWindowGuestEvent(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Name == "order")
            Answer("menou_bar2", mixSeconds: 0.25f);
        else if (fired.Name == "end")
            Answer("menou_bar3");
    }

    /// <summary>She holds out the glass, and he takes it as he passes.</summary>
    private void OnMenouEvent(PuppetEntry entry, PuppetEvent fired)
    {
        if (fired.Name != "drink_handover" || !_hasOrdered)
            return;
        _hasOrdered = false;
        Row("_bar3", () => Row("_bar1", PassWindow));
    }

    private void Answer(string clip, float mixSeconds = UsualMixSeconds) =>
        Play(skaMenou, clip, () => skaMenou.Play("menou_bar1", loops: true), mixSeconds);

    /// <summary>Each clip starts and ends off screen.</summary>
    private void Row(string ending, Action? then = null) => Play(skaMobu[_boatman], $"mobu{_boatman + 1}{ending}", then, mixSeconds: 0f);

    private void Sit(int entry, Stool state)
    {
        (string clip, Stool next) = Draw(Evening[state]);
        Play(skaMobu[entry], $"mobu{entry + 1}{clip}", () => Sit(entry, next));
    }

    /// <summary>Alternates between the usual clip and random others.</summary>
    private void Idle(Puppet puppet, string usual, (float, string)[] others) =>
        Play(puppet, usual, () => Play(puppet, Draw(others), () => Idle(puppet, usual, others)));
}
