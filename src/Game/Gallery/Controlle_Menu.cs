using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Gallery;

/// <summary>
/// The menu: three tags on a rail that rise one after another. After a tap all fade out; the selected one stays in place, and the others sink.
/// </summary>
public sealed class Controlle_Menu : GalleryBase
{
    private const float Rise = 40f;
    private const float OpenSeconds = 0.54f;
    private const float OpenStep = 0.09f;
    private const float CloseSeconds = 0.3f;

    /// <summary>Beside the goose, or above it on high screens.</summary>
    private const float BesideGoose = 692f;
    private const float AboveGoose = 152f;
    private const float Edge = 30f;

    // Set by the scene file
    public Node List = null!;

    private Sequence? _opening;

    private (string Picture, Action Opens)[] Sections =>
    [
        ("gallery_index_profile", GC_GalleryManager.Show_ProfileList),
        ("gallery_index_still", () => GC_GalleryManager.Show_GalleryAlbum(GalleryDataManager.enumAlbumMode.ModeStill)),
        ("gallery_index_official", GC_GalleryManager.Get<Controlle_GalleryOfficialWork>()!.InitOfficialWork),
    ];

    public void Show_GalleryMenu()
    {
        List.DestroyChildren();
        GC_GalleryManager.SetBtn_HeaderBack_click(() => SceneLoadManager.Instance?.LoadScene(SceneName.Home));
        _opening = new Sequence(List);
        foreach ((string picture, Action opens) in Sections)
        {
            Node tag = Template.Of("Gallery/GalleryMainButton").Create(List);
            tag.Name = picture;
            Image face = tag.Part<Image>("Btn");
            face.Sprite = Assets.Sprite($"AtlasGallery_main/{picture}");
            face.Get<UIButton>()!.Clicked += () => Run(Hide_GalleryMenu(tag, opens));
            face.Node.AnchoredPosition -= new Vector2(0f, Rise);
            float at = _opening.Duration == 0f ? 0f : _opening.Duration - OpenSeconds + OpenStep;
            _opening.Insert(at, tag.Fade(0f, 1f, OpenSeconds, Ease.Linear)).Insert(at, face.Node.MoveYTo(0f, OpenSeconds, Ease.OutCubic));
        }
    }

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float left = Screen.IsTablet ? AboveGoose : BesideGoose;
        List.AnchoredPosition = List.AnchoredPosition with { X = left };
        List.Scale = new Vector2(MathF.Min(1f, (Screen.Size.X - left - Edge) / List.Size.X));
    }

    private IEnumerator Hide_GalleryMenu(Node chosen, Action opens)
    {
        using IDisposable taps = Taps.Block(this);
        _opening?.Complete();
        Sequence close = new Sequence(List).Insert(0f, GC_GalleryManager.goGalleryMenu.FadeTo(0f, CloseSeconds, Ease.OutSine));
        foreach (Node tag in List.Children)
        {
            if (tag != chosen)
                close.Insert(0f, tag.Part("Btn").MoveYTo(-Rise, CloseSeconds, Ease.OutSine));
        }
        yield return close;
        List.DestroyChildren();
        opens();
    }
}
