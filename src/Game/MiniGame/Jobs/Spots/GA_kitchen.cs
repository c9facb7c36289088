namespace Game.MiniGame;

/// <summary>The kitchen: 霜降 cuts or stirs, 小滿 washes up, and the tap runs.</summary>
public sealed class GA_kitchen : GA_TimeJobBgBase
{
    private static readonly string[] RuriClips = ["ruri_kitchen1", "ruri_kitchen2", "ruri_kitchen3", "ruri_kitchen4", "ruri_kitchen5"];

    private static readonly (string, SpotSound)[] RuriSounds =
    [
        ("minigame_kitchen/boiling", new SpotSound(0.1f, Loops: true, "minigame_kitchen/boiling1")),
        ("minigame_kitchen/cut_cabbage", new SpotSound()),
        ("minigame_kitchen/cut_carrots", new SpotSound()),
        ("minigame_kitchen/cut_onion", new SpotSound()),
        ("minigame_kitchen/cutting board", new SpotSound()),
        ("minigame_kitchen/cutting board_knife", new SpotSound(0.3f)),
        ("minigame_dining/cup_up", new SpotSound()),
    ];

    private static readonly (string, SpotSound)[] NekoSounds =
    [
        ("minigame_kitchen/wipe2", new SpotSound(0.1f)),
        ("minigame_kitchen/water_dish", new SpotSound(0.1f, Loops: true)),
    ];

    private static readonly (string, SpotSound)[] SinkSounds =
    [
        ("minigame_kitchen/bubble", new SpotSound()),
        ("minigame_kitchen/water", new SpotSound(0.08f, Loops: true)),
    ];

    // Set by the template
    public Puppet skaKitchen_Bg = null!;
    public Puppet skaKitchen_Front = null!;
    public Puppet skaKitchen_sinc2 = null!;
    public Puppet skaMinigame_ruri = null!;
    public Puppet skaNeko = null!;
    public Node goFront_03 = null!;

    protected override string Music => "bgm/minigame_bgm/help_kitchen";

    protected override (string, string) TapClips => ("plate_stop", "plate_tap");

    public override void changeSkinByPlaceLv(int look)
    {
        Renovate(look, skaKitchen_Bg, skaKitchen_Front);
        goFront_03.Active = look == 3;
    }

    protected override void BeginLife()
    {
        AddSounds(skaMinigame_ruri, RuriSounds);
        AddSounds(skaNeko, NekoSounds);
        AddSounds(skaKitchen_sinc2, SinkSounds);
        if (Happens(0.5f))
            Cut();
        else
            Stir();
        skaNeko.Play(Happens(0.5f) ? "kitchen01" : "kitchen02", loops: true);
        skaKitchen_sinc2.Play("water", track: 1, loops: true);
        skaKitchen_sinc2.Play("bubble", loops: true);
    }

    protected override void PlayTapAnimation_Tap()
    {
        base.PlayTapAnimation_Tap();
        PlaySpotSound("spine_minigame/minigame_kitchen/dish", new SpotSound(0.5f));
    }

    private void Cut() => Play(skaMinigame_ruri, RuriClips[Chance.Next(3)], Cut);

    /// <summary>Now and then she tastes the food.</summary>
    private void Stir(string clip = "ruri_kitchen4") => Play(skaMinigame_ruri, clip, () => Stir(RuriClips[Happens(0.1f) ? 4 : 3]));
}
