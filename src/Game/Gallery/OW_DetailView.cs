using System.Collections;
using System.Numerics;
using Game.Framework;

namespace Game.Gallery;

/// <summary>A paper in its frame, with the tag on which stands who found it where. Of some only the words are left, and a map needs the whole table.</summary>
public sealed class OW_DetailView : GalleryBase
{
    private const float Rise = 40f;
    private const float OpenSeconds = 0.4f;
    private const float CloseSeconds = 0.3f;
    private const float FadeOutSeconds = 0.2f;
    private const float FadeInSeconds = 0.15f;

    /// <summary>From this width on a picture is a large one.</summary>
    private const float Large = 3000f;

    private const string PlaceColor = "#8A4A38";
    private const float TagRow = 80f;
    private const float TagEdges = 130f;
    private const float RibbonEdges = 150f;

    // Set by the scene file
    public Node imageSize_m = null!;
    public Node imageSize_l = null!;
    public Node commnetOnly = null!;
    public Node comment_obj = null!;
    public Text comment = null!;
    public Text text_CommentOnly = null!;

    private Sprite? _picture;

    public enum DetailType
    {
        CommentOnly = 1,
        ImageMComment = 2,
        ImageM = 3,
        ImageL = 4,
    }

    public static DetailType CheckDetaialType(OfficialWork_Detail page, float pictureWidth) =>
        page.ImageName == "" ? DetailType.CommentOnly
        : page.Comment != "" ? DetailType.ImageMComment
        : pictureWidth > Large ? DetailType.ImageL : DetailType.ImageM;

    /// <param name="folder">That of the place where it was found.</param>
    public void SetData(OfficialWork_Detail page, string folder)
    {
        _picture = page.ImageName == "" ? null
            : AssetBundleLoader.Load<Sprite>(page.ImageName, $"Gallery/gallery_officialwork/{folder}/{page.ImageName}") ?? Assets.Sprite("gallery/gallery_unknown");
        DetailType kind = CheckDetaialType(page, _picture?.Size.X ?? 0f);
        commnetOnly.Active = kind == DetailType.CommentOnly;
        imageSize_l.Active = kind == DetailType.ImageL;
        imageSize_m.Active = kind is DetailType.ImageM or DetailType.ImageMComment;
        comment_obj.Active = kind == DetailType.ImageMComment;
        Node layout = kind switch { DetailType.CommentOnly => commnetOnly, DetailType.ImageL => imageSize_l, _ => imageSize_m };
        Text subtitle = layout.Part<Text>("Subtitle/Text");
        subtitle.Value = page.SubTitle;
        subtitle.Node.Parent!.Size = subtitle.Node.Parent.Size with { X = subtitle.PreferredWidth + RibbonEdges };
        if (_picture is not null)
            layout.Part<Image>("Glass/Image").Sprite = _picture;
        text_CommentOnly.Value = page.Comment.BreakLineReplacement();
        string[] rows = page.Comment.Split('@');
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

    /// <summary>The paper is held near the eyes.</summary>
    [FromContent]
    public void Btn_Fullview()
    {
        Template.Of("Gallery/ZoomView").Create(GC_GalleryManager.GetFullViewObj).Get<ZoomView>()!
            .Show(_picture!, () => GC_GalleryManager.Play_FullView_Close(() => { }));
        GC_GalleryManager.SetBtn_FullView_click(() => GC_GalleryManager.Play_FullView_Close(() => { }));
        GC_GalleryManager.Play_FullView_Open();
    }
}
