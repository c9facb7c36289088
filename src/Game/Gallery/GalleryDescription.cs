using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;
using Game.Story;
using Game.Ui;

namespace Game.Gallery;

/// <summary>
/// The page of a person, with the person beside it. After the end of the story the player can change the face and the costume, and see the whole figure.
/// </summary>
public sealed class GalleryDescription : GalleryBase
{
    private const string LooksAfterStage = "8_25";
    private const string ExtraChapterEnd = "shuttle_13";
    private const float Aside = 40f;
    private const float OpenSeconds = 0.4f;
    private const float FigureAfterSeconds = 0.2f;
    private const float CloseSeconds = 0.25f;
    private const float FaceSeconds = 1f;
    private const float CostumeSeconds = 0.3f;
    private const float DarkShare = 0.5f;

    /// <summary>Width reserved for the figure. On narrow screens it moves closer to the form.</summary>
    private const float RoomForFigure = 890f;
    private const float NarrowScreen = 2600f;
    private const float Nearer = 50f;
    private const float LowerOnTablet = 58f;

    /// <summary>Costumes that have no full figure.</summary>
    private static readonly string[] WithoutBody = ["41", "43", "48", "12"];

    // Set by the scene file
    public Image profile_bg = null!;
    public Node profile_base = null!;
    public Image profile_name = null!;
    public Text profile_cv = null!;
    public Text BirthDay = null!;
    public Text Height = null!;
    public Text Age = null!;
    public Text Hobby = null!;
    public Text LikeFood = null!;
    public Text DontLikeFood = null!;
    public Text Introduction = null!;
    public UIButton facebtn = null!;
    public UIButton clothesbtn = null!;
    public UIButton bodybtn = null!;
    public Node profile_character = null!;

    private ProfileObject _place;
    private Node? _puppet;
    private bool _isFaceHeld;

    /// <summary>The faces of each costume.</summary>
    private List<List<ZUV_GalleryFaceData>> _costumes = [];

    private int _costume;
    private int _face;

    private List<ZUV_GalleryFaceData> Faces => _costumes[_costume];

    private CharaAnimationBase Figure => _puppet!.Get<CharaAnimationBase>()!;

    private static bool IsAllUnlocked => Progress.GetStatusOfStage(LooksAfterStage) == enumStageStatus.Clear;

    public void Show_ProfileDescription(ProfileData person)
    {
        Create_ProfileDescription(person);
        (_costume, _face) = (0, 0);
        _place = ProfileObject.Of(person.Costume);
        _costumes = ZUV_GalleryFaceData.ByCostume(TextLoader.Load<ZUV_GalleryFaceData>("gallery_facedata", _place.LoadObject),
            Progress.GetStatusOfStage(ExtraChapterEnd) == enumStageStatus.Clear);
        LoadSpineData(_place.LoadObject);
        Profile_BtnLock();
        GC_GalleryManager.SetBtn_HeaderBack_click(() => Run(Hide_ProfileDescription()));
        Run(Open());
    }

    [FromContent]
    public void btn_FaceChange_click()
    {
        if (!IsAllUnlocked)
        {
            btn_Lock_click();
            return;
        }
        if (_isFaceHeld)
            return;
        _isFaceHeld = true;
        Wait(FaceSeconds, () => _isFaceHeld = false);
        PlaySound("button");
        _face = (_face + 1) % Faces.Count;
        ShowFace();
    }

    [FromContent]
    public void btn_Costume_click()
    {
        if (IsAllUnlocked)
            Run(IE_ChangeCostume());
        else
            btn_Lock_click();
    }

    /// <summary>Shows the whole figure, including what is never visible in dialogues.</summary>
    [FromContent]
    public void btn_FullView_click()
    {
        if (!IsAllUnlocked)
        {
            btn_Lock_click();
            return;
        }
        PlaySound("button");
        string picture = $"full_chara_{Faces[0].Skin}";
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() =>
        {
            Node view = Template.Of("Gallery/Gallery_FullView").Create(GC_GalleryManager.GetFullViewObj);
            view.Part<Image>("Image").Sprite = AssetBundleLoader.Load<Sprite>(picture, $"Gallery/gallery_texture/profile_fullview/{picture}");
            view.Part<Text>("Text_return").Value = GC_GalleryManager.Get_UIText("profile_Card2_fullview_return");
            GC_PopupController.PopupOverlayEnable(true);
            GC_GalleryManager.SetBtn_FullView_click(() => GC_GalleryManager.Play_FullView_Close(() => GC_PopupController.PopupOverlayEnable(false), "cancel"));
            GC_GalleryManager.OpenSilently();
        }, [picture]);
    }

    public void btn_Lock_click() => ShowWhyLocked("profile_Popup_info_4");

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        profile_character.AnchoredPosition = new Vector2(Screen.Size.X < NarrowScreen ? Nearer : 0f, Screen.IsTablet ? -LowerOnTablet : 0f);
        profile_base.Scale = new Vector2(Screen.IsTablet ? 1f : MathF.Min(1f, (Screen.Size.X - RoomForFigure) / profile_base.Size.X));
    }

    private void Create_ProfileDescription(ProfileData person)
    {
        profile_bg.Sprite = Assets.Sprite($"AtlasGallery_charabg/gallery_profile_{person.SystemTag}_2-1");
        profile_name.Sprite = Assets.Sprite($"AtlasGallery_charaname/gallery_profile_{person.SystemTag}_jp");
        profile_name.FitNative();
        profile_cv.Value = $"CV:{person.CV_Name}";
        BirthDay.Value = person.BirthDay;
        Height.Value = person.Height;
        Age.Value = person.Age;
        Hobby.Value = person.Hobby;
        LikeFood.Value = person.LikeFood;
        DontLikeFood.Value = person.DontLikeFood;
        Introduction.Value = person.Introduction_1.BreakLineReplacement();
    }

    /// <summary>If a costume has no puppet of its own, the usual one wears it.</summary>
    private void LoadSpineData(string puppet)
    {
        profile_character.DestroyChildren();
        _puppet = (PuppetOf(puppet, skipError: true) ?? PuppetOf(_place.LoadObject, skipError: false)!).Create(profile_character);
        _puppet.LocalPosition = _place.Position;
        _puppet.Scale = new Vector2(_place.Scale);
        Figure.Start_Gallery();
        _puppet.Get<AlphaForAnimObj>()!.changeAlpha(0f);
    }

    private static Template? PuppetOf(string name, bool skipError) => AssetBundleLoader.Load<Template>("chara", $"Chara/{name}/{name}", skipError);

    /// <summary>A page without faces still shows all its texts.</summary>
    private void Profile_BtnLock()
    {
        int costumes = _costumes.Count;
        Lock(facebtn, hasAny: costumes > 0);
        Lock(clothesbtn, hasAny: costumes > 1);
        Lock(bodybtn, hasAny: costumes > 0 && !WithoutBody.Contains(Faces[0].Skin));
    }

    /// <summary>A disabled button with a lock explains how to unlock it; one without a lock has nothing to offer.</summary>
    private static void Lock(UIButton button, bool hasAny)
    {
        button.GreyedOut(!IsAllUnlocked || !hasAny, buttonClickOFF: !hasAny, includeChild: false);
        button.Node.SetActive("Lock", !IsAllUnlocked && hasAny);
    }

    private void ShowFace() => Figure.SetFaceAndMouth(Faces[_face].Face, Faces[_face].Mouth);

    private Tween FadeFigure(float from, float to, float seconds) =>
        _puppet!.Get<AlphaForAnimObj>()!.ChangeAlphaFade(seconds, from, to, autoKill: true, DarkShare).Play();

    private IEnumerator Open()
    {
        using IDisposable taps = Taps.Block(this);
        PlaySound("open");
        Node.Fade(0f, 1f, OpenSeconds, Ease.OutSine);
        Tween form = profile_base.ComeFrom(new Vector2(Aside, 0f), OpenSeconds, Ease.OutSine);
        yield return Waits.Seconds(FigureAfterSeconds);
        FadeFigure(0f, 1f, OpenSeconds);
        yield return form;
    }

    private IEnumerator Hide_ProfileDescription()
    {
        using IDisposable taps = Taps.Block(this);
        FadeFigure(1f, 0f, CloseSeconds);
        yield return Node.FadeTo(0f, CloseSeconds, Ease.InSine);
        profile_character.DestroyChildren();
        GC_GalleryManager.Show_ProfileList();
    }

    private IEnumerator IE_ChangeCostume()
    {
        using IDisposable taps = Taps.Block(this);
        PlaySound("button");
        yield return FadeFigure(1f, 0f, CostumeSeconds);
        _costume = (_costume + 1) % _costumes.Count;
        _face = 0;
        string puppet = StandingRules.TemplateOf(Faces[0].Skin);
        if (puppet != _puppet!.Name)
            LoadSpineData(puppet);
        Figure.changeSkin(Faces[0].Skin);
        ShowFace();
        Profile_BtnLock();
        yield return FadeFigure(0f, 1f, CostumeSeconds);
    }
}
