using System.Collections;
using System.Globalization;
using Game.App;
using Game.Framework;
using Game.Ui;

namespace Game.Gallery;

/// <summary>
/// Papers that nobody has collected. They are grouped by the place where they were found, or by parts of it, and the player leafs through them.
/// </summary>
public sealed class Controlle_GalleryOfficialWork : GalleryBase
{
    private const string Tag = "officialwork";
    private const string DetailSheet = "OfficialWork_Detail";
    private const float BaseSeconds = 0.3f;

    // Set by the scene file
    public ParcelShelf CategoryList = null!;
    public Node gallery_official_base = null!;
    public OW_DetailView DetailView = null!;
    public UIButton Btn_left = null!;
    public UIButton Btn_right = null!;
    public Text Text_PageNum = null!;

    /// <summary>If true, new papers are read from the content host.</summary>
    public bool isS3;

    private List<OfficialWork_MainCategory> _places = [];
    private List<OfficialWork_SubCategory> _parts = [];
    private List<OfficialWork_Detail> _pages = [];
    private int _page;
    private Routine? _turning;

    public void InitOfficialWork() => Run(LoadAndOpen());

    /// <summary>Shows the places, or the parts of one.</summary>
    public void ShowCategoryList(IReadOnlyList<OfficialWork_base> places, bool isMainCategory)
    {
        gallery_official_base.Active = false;
        CategoryList.Node.Active = true;
        CategoryList.Show(places.Count, (parcel, index) =>
            parcel.Show("AtlasGallery_officialwork", places[index].ImageName, () => Open(parcel, places[index])));
        GC_GalleryManager.SetBtn_HeaderBack_click(() => Run(HideCategoryList(null, isMainCategory ? GC_GalleryManager.Show_GalleryMainMenu : ShowPlaces)));
        Run(CategoryList.Open());
    }

    /// <summary>Turns the page. Clicks in quick succession add up: none has to wait until a page has faded in.</summary>
    [FromContent]
    public void btn_TurnPage(int way) => LoadPage(_page + way, page =>
    {
        StopTurning();
        _page = page;
        _turning = Run(TurnTo(page));
    });

    private IEnumerator LoadAndOpen()
    {
        _places = TextLoader.Load<OfficialWork_MainCategory>(Tag, "OfficialWork_MainCategory");
        _parts = TextLoader.Load<OfficialWork_SubCategory>(Tag, "OfficialWork_SubCategory");
        _pages = TextLoader.Load<OfficialWork_Detail>(Tag, DetailSheet);
        if (isS3)
            yield return ServerWait.For(Node.GetOrAdd<WebCSVReader>().GetCSVFileToTextAsset(DetailSheet, TakePublished), endsWithPlayer: true);
        GC_GalleryManager.ShowPanel(GC_GalleryManager.goGalleryOfficialWork);
        ShowPlaces();
    }

    /// <summary>Replaces the built-in list by the published one, if there is any. Papers from places that only a newer version knows are left out.</summary>
    private void TakePublished(bool isRead, string sheet)
    {
        if (isRead && TextLoader.ParseFromTextAsset<OfficialWork_Detail>(sheet, skipHeader: false).FindAll(page => PlaceOf(page) is not null) is { Count: > 0 } pages)
            _pages = pages;
    }

    private OfficialWork_MainCategory? PlaceOf(OfficialWork_Detail page)
    {
        int place = page.Index_SubCategory < 0 ? page.Index_MainCategory
            : _parts.Find(part => part.Index_SubCategory == page.Index_SubCategory)?.Index_MainCategory ?? -1;
        return _places.Find(main => main.Index_MainCategory == place);
    }

    private void ShowPlaces() => ShowCategoryList(_places, isMainCategory: true);

    private void ShowPartsOf(int place) => ShowCategoryList(_parts.FindAll(part => part.Index_MainCategory == place), isMainCategory: false);

    /// <summary>Opens a place. The shelf stays while a picture is downloaded, since the player may decline that.</summary>
    private void Open(Parcel parcel, OfficialWork_base place)
    {
        PlaySound("ok");
        if (place is OfficialWork_MainCategory && _parts.Exists(part => part.Index_MainCategory == place.Index_MainCategory))
        {
            Run(HideCategoryList(parcel, () => ShowPartsOf(place.Index_MainCategory)));
            return;
        }
        int first = _pages.FindIndex(page => place is OfficialWork_SubCategory part ? page.Index_SubCategory == part.Index_SubCategory
            : page.Index_MainCategory == place.Index_MainCategory);
        LoadPage(first, page => Run(HideCategoryList(parcel, () => Show_GalleryOfficialWork(page))));
    }

    private IEnumerator HideCategoryList(Parcel? chosen, Action then)
    {
        using IDisposable taps = Taps.Block(this);
        yield return CategoryList.Close(chosen);
        then();
    }

    /// <summary>Loads a page's picture when it is needed.</summary>
    private void LoadPage(int page, Action<int> show)
    {
        if (page < 0 || page >= _pages.Count)
            return;
        Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(() => show(page), _pages[page].Bundles);
    }

    private void Show_GalleryOfficialWork(int page)
    {
        PlaySound("open");
        CategoryList.Node.Active = false;
        gallery_official_base.Active = true;
        gallery_official_base.Fade(0f, 1f, BaseSeconds);            // the goose comes and goes with the paper
        SetOfficialWorkData(page);
        Run(DetailView.AmCreate_OfficialWork());
    }

    private IEnumerator TurnTo(int page)
    {
        yield return DetailView.GetSequence_FadeOut();
        SetOfficialWorkData(page);
        yield return DetailView.GetSequence_FadeIn();
    }

    private void StopTurning()
    {
        _turning?.Stop();
        Tween.KillAllOf(DetailView.Node);
    }

    private void SetOfficialWorkData(int number)
    {
        _page = number;
        OfficialWork_Detail page = _pages[number];
        OfficialWork_MainCategory place = PlaceOf(page)!;
        DetailView.SetData(page, place.SystemTag);
        Btn_left.GreyedOut(number == 0);
        Btn_right.GreyedOut(number == _pages.Count - 1);
        List<OfficialWork_Detail> pile = _pages.FindAll(page.LiesWith);
        Text_PageNum.Value = string.Create(CultureInfo.InvariantCulture, $"{pile.IndexOf(page) + 1} / {pile.Count}");
        GC_GalleryManager.SetBtn_HeaderBack_click(() => Run(LeavePages(page.Index_SubCategory < 0 ? ShowPlaces : () => ShowPartsOf(place.Index_MainCategory))));
    }

    private IEnumerator LeavePages(Action then)
    {
        using IDisposable taps = Taps.Block(this);
        StopTurning();
        gallery_official_base.FadeTo(0f, BaseSeconds);
        yield return DetailView.HideOfficialWork();
        then();
    }
}
