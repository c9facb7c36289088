using System.Collections;
using System.Numerics;
using Game.Framework.Util;
using Game.Ui;

namespace Game.Gallery;

/// <summary>Four albums of glass slides: pictures of the story, films, cards, and pictures of the title.</summary>
public sealed partial class Controlle_GalleryAlbum : GalleryBase
{
    private const float Rise = 50f;
    private const float OpenSeconds = 0.3f;
    private const float CloseSeconds = 0.2f;
    private const float RingSeconds = 0.25f;

    /// <summary>The column of lenses takes the width that the slides leave, between this and the next value.</summary>
    private const float BroadMenu = 400f;
    private const float NarrowMenu = 228f;

    // Set by the scene file
    public Node rtfSideMenu = null!;
    public Node rtfScrollArea = null!;
    public NestScrollController Shelves = null!;

    /// <summary>In the order of the albums.</summary>
    public Node[] Lenses = [];

    private Tween? _coming;
    private Vector2 _shelfSize;

    public GalleryDataManager.enumAlbumMode ThisViewAlbumMode { get; private set; }

    public void Show_GalleryAlbum(GalleryDataManager.enumAlbumMode album)
    {
        GC_GalleryManager.SetBtn_HeaderBack_click(() => Run(Hide_GalleryAlbum()));
        Choose(album);
        ViewAlbumList(album);
        Run(Open());
    }

    /// <summary>Selects an album by its lens; the first one is 1.</summary>
    [FromContent]
    public void btn_SelectMenu_click(int number)
    {
        var album = (GalleryDataManager.enumAlbumMode)(number - 1);
        if (album == ThisViewAlbumMode)
            return;
        PlaySound("tab");
        Choose(album);
        ViewAlbumList(album);
    }

    public void ViewAlbumList(GalleryDataManager.enumAlbumMode album)
    {
        SkipAm_Album();
        Shelves.SetList_StillData(Progress.GetList(album), album);
        _coming = Shelves.AmCreate_AlbumAnimation();
    }

    /// <summary>Skips the animation of the shelves.</summary>
    public void SkipAm_Album() => _coming?.Complete();

    protected override void OnCreated()
    {
        _shelfSize = rtfScrollArea.Size;
        OnScreenChanged();
    }

    /// <summary>There are always four slides in a row, so they are smaller on narrow screens.</summary>
    protected override void OnScreenChanged()
    {
        float menu = Math.Clamp(Screen.Size.X - _shelfSize.X, NarrowMenu, BroadMenu);
        float scale = MathF.Min(1f, (Screen.Size.X - menu) / _shelfSize.X);
        rtfSideMenu.Size = rtfSideMenu.Size with { X = menu };
        rtfScrollArea.Scale = new Vector2(scale);
        rtfScrollArea.AnchoredPosition = rtfScrollArea.AnchoredPosition with { X = menu };
        rtfScrollArea.Size = new Vector2((Screen.Size.X - menu) / scale, (Screen.Size.Y + rtfScrollArea.AnchoredPosition.Y) / scale);
    }

    /// <summary>Lights the lamp in the album's lens, with a ring of light around it.</summary>
    private void Choose(GalleryDataManager.enumAlbumMode album)
    {
        ThisViewAlbumMode = album;
        for (int i = 0; i < Lenses.Length; i++)
        {
            bool isChosen = i == (int)album;
            Lenses[i].Get<UIButton>()!.Interactable = !isChosen;
            Lenses[i].SetActive("On", isChosen);
            Image ring = Lenses[i].Part<Image>("Ef_select");
            ring.Fill = 0f;
            if (isChosen)
                ring.FillTo(1f, RingSeconds, Ease.OutQuart);
        }
    }

    private IEnumerator Open()
    {
        using IDisposable taps = Taps.Block(this);
        PlaySound("open");
        Node panel = GC_GalleryManager.goGalleryAlbum;
        panel.AnchoredPosition = new Vector2(0f, -Rise);
        panel.Fade(0f, 1f, OpenSeconds, Ease.Linear);
        yield return panel.MoveYTo(0f, OpenSeconds, Ease.OutSine);
    }

    private IEnumerator Hide_GalleryAlbum()
    {
        using IDisposable taps = Taps.Block(this);
        yield return GC_GalleryManager.goGalleryAlbum.FadeTo(0f, CloseSeconds, Ease.Linear);
        GC_GalleryManager.Show_GalleryMainMenu();
    }
}
