using System.Collections;
using System.Numerics;
using Game.App;
using Game.Framework;
using Game.Framework.Util;

namespace Game.Gallery;

/// <summary>
/// Shows a paper in its frame, with a tag that says where it was found. Some papers are only text, a map fills the whole table, some have a moving part, and
/// some lead to a film. The wheel turns the pages.
/// </summary>
public sealed class OW_DetailView : GalleryBase, IWheel
{
    private const float Rise = 40f;
    private const float OpenSeconds = 0.4f;
    private const float CloseSeconds = 0.3f;
    private const float FadeOutSeconds = 0.2f;
    private const float FadeInSeconds = 0.15f;

    /// <summary>Wider pictures get the whole table.</summary>
    private const float Large = 3000f;

    private const char NoBreakSpace = '\u00A0';
    private const string PlaceColor = "#8A4A38";
    private const float TagRow = 80f;
    private const float TagEdges = 130f;
    private const float RibbonEdges = 150f;

    // Set by the scene file
    public Node frontispiece = null!;
    public Node imageSize_m = null!;
    public Node imageSize_l = null!;
    public Node commnetOnly = null!;
    public Node comment_obj = null!;
    public Text comment = null!;
    public Text text_CommentOnly = null!;

    /// <summary>The goose that looks up from below.</summary>
    public Node Goose = null!;

    private OfficialWork_Detail _page = new();
    private Sprite? _picture;

    public enum DetailType
    {
        /// <summary>A bill, which has no text beside it.</summary>
        Frontispiece = 0,
        CommentOnly = 1,
        ImageMComment = 2,
        ImageM = 3,
        ImageL = 4,
    }

    public static DetailType CheckDetaialType(OfficialWork_Detail page, float pictureWidth) =>
        page.ImageName == "" ? DetailType.CommentOnly
        : page.IsFrontispiece ? DetailType.Frontispiece
        : page.Comment != "" ? DetailType.ImageMComment
        : pictureWidth > Large ? DetailType.ImageL : DetailType.ImageM;

    /// <param name="folder">The folder of the place where it was found.</param>
    public void SetData(OfficialWork_Detail page, string folder)
    {
        _page = page;
        _picture = page.ImageName == "" ? null : PictureOf(page, folder) ?? Assets.Sprite("gallery/gallery_unknown");
        DetailType kind = CheckDetaialType(page, _picture?.Size.X ?? 0f);
        comment_obj.Active = kind == DetailType.ImageMComment;
        Node layout = kind switch
        {
            DetailType.CommentOnly => commnetOnly,
            DetailType.ImageMComment => imageSize_m,
            DetailType.ImageL => imageSize_l,
            _ => frontispiece,                          // in the middle of the table
        };
        foreach (Node each in (ReadOnlySpan<Node>)[frontispiece, commnetOnly, imageSize_m, imageSize_l])
            each.Active = each == layout;
        OnScreenChanged();
        Text subtitle = layout.Part<Text>("Subtitle/Text");
        subtitle.Value = page.SubTitle;
        subtitle.Node.Parent!.Size = subtitle.Node.Parent.Size with { X = subtitle.PreferredWidth + RibbonEdges };
        subtitle.Node.Parent.Active = kind != DetailType.Frontispiece;
        if (_picture is not null)
            ShowPicture(layout, kind != DetailType.Frontispiece);
        string words = page.Comment.Replace(' ', NoBreakSpace);     // lines break only where the sheet says so
        text_CommentOnly.Value = words.BreakLineReplacement();
        string[] rows = words.Split('@');
        rows[0] = $"<color={PlaceColor}>{rows[0]}</color>";
        comment.Value = string.Join('\n', rows);
        comment_obj.Size = comment_obj.Size with { Y = TagEdges + TagRow * rows.Length };
    }

    public IEnumerator AmCreate_OfficialWork()
    {
        using IDisposable taps = Taps.Block(this);
        Node.AnchoredPosition = new Vector2(0f, -Rise);
        Node.Fade(0f, 1f, OpenSeconds, Ease.Linear);
        yield return Node.MoveYTo(0f, OpenSeconds, Ease.OutSine);
    }

    public Tween HideOfficialWork() => Node.FadeTo(0f, CloseSeconds, Ease.Linear);

    public Tween GetSequence_FadeOut() => Node.FadeTo(0f, FadeOutSeconds, Ease.Linear);

    public Tween GetSequence_FadeIn() => Node.FadeTo(1f, FadeInSeconds, Ease.Linear);

    /// <summary>Shows the paper close up.</summary>
    [FromContent]
    public void Btn_Fullview()
    {
        ZoomView view = Template.Of("Gallery/ZoomView").Create(GC_GalleryManager.GetFullViewObj).Get<ZoomView>()!;
        view.Show(_picture!, WordOf("Official_Zoom"), () => GC_GalleryManager.Play_FullView_Close(() => { }));
        SpineLoad(view.ScrollViewImage.Node);
        GC_GalleryManager.SetBtn_FullView_click(() => GC_GalleryManager.Play_FullView_Close(() => { }));
        GC_GalleryManager.Play_FullView_Open();
    }

    [FromContent]
    public void Btn_MoviePlay() => Node.GetOrAdd<ButtonAssetBundle>().AddLoadingAssetBundle(
        () => GC_GalleryManager.PlayVideo(SceneBaseManager.enumPlayVideoName.OfficialWork, videoName: _page.MovieName), [_page.MovieName]);

    void IWheel.OnWheel(float turns, bool isNew)
    {
        if (isNew)
            GC_GalleryManager.Get<Controlle_GalleryOfficialWork>()!.btn_TurnPage(-MathF.Sign(turns));
    }

    /// <summary>Beside a map there is room for it only on high screens.</summary>
    protected override void OnScreenChanged() => Goose.Active = Screen.IsTablet || !imageSize_l.Active;

    private static string WordOf(string key) => TextLoader.LoadText("officialwork", "OfficialWork_UI", key);

    private static Sprite? PictureOf(OfficialWork_Detail page, string folder) => page.IsFrontispiece
        ? Assets.FindSprite($"AtlasGallery_officialwork/{page.ImageName}")
        : AssetBundleLoader.Load<Sprite>(page.ImageName, $"Gallery/gallery_officialwork/{folder}/{page.ImageName}");

    private void ShowPicture(Node layout, bool hasButtons)
    {
        Image image = layout.Part<Image>("Glass/Image");
        image.Sprite = _picture;
        image.Node.DestroyChildren();
        SpineLoad(image.Node);
        layout.SetActive("gallery_official_expansion", hasButtons);
        layout.SetActive("gallery_official_MoviePlay", hasButtons && _page.MovieName != "");
        layout.Part<Text>("gallery_official_MoviePlay/Text").Value = WordOf("Official_Movie");
    }

    /// <summary>The moving part is drawn at the size of the paper.</summary>
    private void SpineLoad(Node picture)
    {
        if (_page.SpinePath == "" || AssetBundleLoader.Load<Template>(_page.SpineABtag, _page.SpinePath)?.Create(picture) is not { } moving)
            return;
        moving.Scale = new Vector2(picture.Size.X / moving.Size.X);
        moving.GetBelow<Puppet>()?.Play(_page.SpineAnimationName, loops: true);
    }
}
