namespace Game.MiniGame;

/// <summary>
/// The dining room. Some guests stay at their tables all evening. At one table guests come and go: each orders, eats, pays and leaves, while 穀雨 and 小滿 take
/// turns serving.
/// </summary>
public sealed partial class GA_dining : GA_TimeJobBgBase
{
    private static readonly (string, SpotSound)[] CupSounds =
    [
        ("minigame_dining/cup_down", new SpotSound(0.5f)),
        ("minigame_dining/cup_put", new SpotSound(0.5f)),
        ("minigame_dining/cup_up", new SpotSound(0.5f)),
    ];

    private static readonly (string, SpotSound)[] DishSounds =
    [
        ("minigame_dining/cutlery1", new SpotSound(0.8f)),
        ("minigame_dining/cutlery2", new SpotSound(0.8f)),
        ("minigame_dining/dish_put", new SpotSound(1f)),
        ("minigame_dining/dish_eat", new SpotSound(0.5f)),
        ("minigame_dining/dish_eat_end", new SpotSound(0.5f)),
    ];

    private static readonly (string, SpotSound)[] ClearingSounds = [("minigame_dining/dish_put", new SpotSound(0.5f))];

    private static readonly (string, SpotSound)[] CartSounds = [("minigame_dining/glass_multiple", new SpotSound(0.5f))];

    // Set by the template. Orders are those of the people's sorting groups
    public Node goAtori = null!;
    public Node goNeko = null!;
    public Node goMob_man = null!;
    public Puppet skaAtori = null!;
    public Puppet skaNeko = null!;
    public Puppet skaMobu_man = null!;
    public Puppet skaTap = null!;
    public Puppet skaDining = null!;
    public Puppet skaTable_mostfront = null!;
    public Puppet[] skaMobu_man_Table = [];
    public Puppet[] skaMobu_women_Table = [];
    public SortingGroup MRAtori = null!;
    public SortingGroup MRNeko = null!;
    public SortingGroup MRMob_man = null!;
    public SortingGroup MRTable = null!;
    public SortingGroup[] MRMob_man_Table = [];
    public SortingGroup[] MRMob_women_Table = [];

    protected override string Music => "bgm/minigame_bgm/help_dining";

    protected override (string, string) TapClips => ("wagon_stop", "wagon_tap");

    /// <summary>The nearest table is a separate drawing.</summary>
    public override void changeSkinByPlaceLv(int look) => Renovate(look, skaDining, skaTable_mostfront);

    protected override void BeginLife()
    {
        foreach (Puppet man in (ReadOnlySpan<Puppet>)[skaMobu_man, .. skaMobu_man_Table])
            AddSounds(man, [.. CupSounds, .. DishSounds]);
        foreach (Puppet woman in skaMobu_women_Table)
            AddSounds(woman, CupSounds);
        AddSounds(skaNeko, ClearingSounds);
        AddSounds(skaTap, CartSounds);
        skaMobu_man.EventFired += OnGuestEvent;
        skaAtori.EventFired += OnWaitressEvent;
        skaNeko.EventFired += OnWaitressEvent;
        SeatGuests();
        ServeNext();
        Run(Arrive());
    }

    protected override void PlayTapAnimation_Tap()
    {
        base.PlayTapAnimation_Tap();
        PlaySpotSound("spine_minigame/minigame_dining/glass_multiple", new SpotSound(0.5f));
    }
}
