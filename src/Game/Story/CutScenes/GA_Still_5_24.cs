using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Story;

/// <summary>
/// The film of the work song: the whole ship pushes the wheel by hand. Nine pictures run from the same moment, and only one of them is visible; their own
/// events say which. Once, four faces at one log slide past together. Song and words begin with the first push.
/// </summary>
public sealed class GA_Still_5_24 : GameSpineAnimationBase
{
    private const string Music = "bgm/theme_1ch_";
    private const float MusicVolume = 0.5f;
    private const float DarkSeconds = 2f;
    private const float SlideSeconds = 3.666f;
    private const float FadeSeconds = 4f;
    private const float SlidesBy = -582f;
    private const float SizeOfFour = 0.6f;
    private const float WordsAsideOnWide = -243f;
    private const CamEfMng.enumTgLay Main = CamEfMng.enumTgLay.Main;

    // Set by the template
    public Puppet skaAtori_front = null!;
    public Puppet skaDistant = null!;
    public Puppet skaKonomi_foot = null!;
    public Puppet skaKonomi_front = null!;
    public Puppet skaKonomi_hand = null!;
    public Puppet skaKonomi_oblique = null!;
    public Puppet skaKonomi_side = null!;
    public Puppet skaManager_front = null!;
    public Puppet skaOsoto_front = null!;
    public Puppet skaSubTitle = null!;
    public Node goAtori_front = null!;
    public Node goKonomi_front = null!;
    public Node goManager_front = null!;
    public Node goOsoto_front = null!;
    public Node goKonomi_bg = null!;
    public Node goSubTitle = null!;
    public Image spFadeObj = null!;

    private SoundHandle? _music;
    private SceneMainObject? _scene;
    private bool _hasMusicLoaded;

    /// <summary>Each picture by its name. Its clip has the same name in small letters.</summary>
    private Dictionary<string, Puppet> Pictures => new(StringComparer.Ordinal)
    {
        ["Atori_front"] = skaAtori_front,
        ["Distant"] = skaDistant,
        ["Konomi_foot"] = skaKonomi_foot,
        ["Konomi_front"] = skaKonomi_front,
        ["Konomi_hand"] = skaKonomi_hand,
        ["Konomi_oblique"] = skaKonomi_oblique,
        ["Konomi_side"] = skaKonomi_side,
        ["Manager_front"] = skaManager_front,
        ["Osoto_front"] = skaOsoto_front,
    };

    /// <summary>Where the four faces are while all are visible: their logs join into one.</summary>
    private (Node Face, float X)[] Four => [(goOsoto_front, -760f), (goKonomi_front, -20f), (goAtori_front, 720f), (goManager_front, 1460f)];

    protected override void OnStart()
    {
        _scene = SceneManager.SceneObject;
        SetSurroundingsShown(_scene, false);
        SetPlaceShown(false);
        spFadeObj.Color = Color.Black;
        foreach (Puppet picture in Pictures.Values)
            picture.EventFired += (_, fired) => Follow(fired.Name);
        goSubTitle.SetParent(_scene.CanvasUI, keepWorldPlace: true);
        if (FlexibleUIController.isChangePanelSizeDelta)
            skaSubTitle.Node.LocalPosition = skaSubTitle.Node.LocalPosition with { X = WordsAsideOnWide };
        AudioExtentions.Play(Music, music =>
        {
            _music = music;
            music?.VolumeItem = MusicVolume;
            music?.Pause();
            _hasMusicLoaded = true;
        });
        Run(Begin());
    }

    protected override void OnLateUpdate(float delta)
    {
        base.OnLateUpdate(delta);
        goSubTitle.StandsStill = Node.StandsStill;
    }

    protected override void EndAnimation()
    {
        CamEfMng.instance?.BlurOff_Mobile(Main, false, 1.5f, 0.5f, 1f);
        CamEfMng.instance?.BloomOff(Main, false, 10f, 0f, 1f);
        LeadOn("s2");
    }

    protected override void OnDestroyed()
    {
        _music?.Stop();
        SetPlaceShown(true);
        if (_scene.Exists())                        // it does not exist if everything is closing
            SetSurroundingsShown(_scene, true);
        if (goSubTitle.Exists())
            goSubTitle.Destroy();
    }

    /// <summary>Starts the film even if the song cannot be played, or is playing already: otherwise the screen would stay black.</summary>
    private IEnumerator Begin()
    {
        yield return Waits.Until(() => _hasMusicLoaded);
        yield return Waits.Seconds(DarkSeconds);
        Show("Konomi_front");
        foreach ((string name, Puppet picture) in Pictures)
        {
            if (picture.Play(name.ToLowerInvariant(), loops: false, mixSeconds: 0f) is null && picture == skaKonomi_front)
                Finish();                                       // its events show all the others
        }
        EndWhenNothingFollows([.. Pictures.Values]);
        yield return Waits.Seconds(DarkSeconds);
        spFadeObj.FadeTo(0f, 0.01f);
    }

    private void Follow(string cue)
    {
        switch (cue)
        {
            case "musicStart":
                _music?.Resume();
                skaSubTitle.Play("subtitles", loops: false, mixSeconds: 0f);
                break;
            case "13_end":
                CamEfMng.instance?.BlurOn_Mobile(Main, true, 0.5f, 0.5f, 1f);
                CamEfMng.instance?.BloomOn(Main, true, 0f, 0.9f, 0.2f, 1f);
                Show("Osoto_front");
                break;
            case "20_start_move":
                Show("Osoto_front", "Konomi_front", "Atori_front", "Manager_front");
                SlidePast();
                break;
            case "20_end_move":
                StandAlone();
                Show("Atori_front");
                break;
            case "fade_black":
                spFadeObj.FadeTo(1f, FadeSeconds);
                FinishAfter(FadeSeconds);
                break;
            default:
                if (PictureAfter(cue) is { } next)
                    Show(next);
                break;
        }
    }

    private static string? PictureAfter(string cue) => cue switch
    {
        "01_end" or "17_end" => "Osoto_front",
        "02_end" or "16_end" => "Manager_front",
        "03_end" or "18_end" => "Atori_front",
        "04_end" or "12_end" => "Distant",
        "05_end" or "07_end" or "09_end" or "20_end_atori" => "Konomi_side",
        "tsuika_end" or "08_end" => "Konomi_foot",
        "06_end" or "15_end" => "Konomi_oblique",
        "10_end" => "Konomi_hand",
        "11_end" or "14_end" or "19_end" => "Konomi_front",
        _ => null,
    };

    /// <summary>Shows only these pictures. All of them go on.</summary>
    private void Show(params ReadOnlySpan<string> names)
    {
        foreach ((string name, Puppet picture) in Pictures)
            picture.Color = picture.Color.WithAlpha(names.Contains(name) ? 1f : 0f);
    }

    private void SlidePast()
    {
        goKonomi_bg.Active = true;
        foreach ((Node face, float x) in Four)
        {
            face.Scale = new Vector2(SizeOfFour);
            face.AnchoredPosition = new Vector2(x, 0f);
            face.MoveXTo(x + SlidesBy, SlideSeconds, Ease.Linear);
        }
    }

    private void StandAlone()
    {
        goKonomi_bg.Active = false;
        foreach ((Node face, _) in Four)
        {
            face.Scale = Vector2.One;
            face.AnchoredPosition = Vector2.Zero;
        }
    }

    /// <summary>The menu and the album would cover the picture.</summary>
    private static void SetSurroundingsShown(SceneMainObject scene, bool isShown)
    {
        scene.CanvasUI?.SetActive("SideMenu", isShown);
        scene.Panel_UI?.SetActive("GalleryAlbum", isShown);
        scene.CanvasBg?.SetActive("TestBg", isShown);
    }
}
