using System.Numerics;
using Game.Gacha;
using Mode = Game.Gallery.GalleryDataManager.enumAlbumMode;

namespace Game.Gallery;

/// <summary>A glass slide. If it is locked, its glass is covered with soot, on which somebody has drawn with a finger.</summary>
public sealed class StillCellView : GalleryBase
{
    private const string Unseen = "gallery/gallery_unknown";

    /// <summary>Tint for the pictures of incomplete cards.</summary>
    private static readonly Color Night = new(0.5f, 0.5f, 0.78f);

    // Set by the template
    public Image img_Thumbnail = null!;
    public CardMosaic Pieces = null!;
    public Node LockImage = null!;

    private StillData _still = new();
    private Mode _album;

    private GalleryCellStatus GalleryCellStatus => Progress.GetStatusOfStill(_album, _still.SaveIndex);

    public void SetData(StillData still, Mode album)
    {
        (_still, _album) = (still, album);
        Node.Name = still.SysName;
        bool isCard = album == Mode.ModeSPStill;
        bool isPart = isCard && GalleryCellStatus == GalleryCellStatus.Lock;
        Sprite? picture = GalleryCellStatus == GalleryCellStatus.Close ? isCard ? Small(still.Type) : null
            : isCard ? Small($"gacha_{still.SysName}{(isPart ? "_none" : "")}")
            : Small($"gallery_{still.SysName}");
        img_Thumbnail.Sprite = picture ?? Assets.Sprite(Unseen);
        img_Thumbnail.Color = isPart ? Night : Color.White;
        Vector2 size = img_Thumbnail.Sprite.Size;
        Vector2 window = img_Thumbnail.Node.Parent!.Size;
        img_Thumbnail.Node.Size = size * MathF.Max(window.X / size.X, window.Y / size.Y);
        Pieces.Node.Active = isPart;
        if (isPart)
            Pieces.Show(Small($"gacha_{still.SysName}"), GachaCard_Json.Of(still.SysName, sync: false));
        LockImage.Active = GalleryCellStatus == GalleryCellStatus.Close;
    }

    [FromContent]
    public void btn_Thumbnail_click()
    {
        if (GalleryCellStatus != GalleryCellStatus.Close)
            GC_GalleryManager.Get<Controlle_GalleryAlbum>()!.FullView(_album, _still);
        else if (_album == Mode.ModeMoveStill && _still.Index == Controlle_GalleryAlbum.RewardOfRank100)
            ShowWhyLocked("Gallery_Popup_info_Rank100");
        else
            ShowWhyLocked(_album == Mode.ModeSPStill ? "profile_Popup_info_3" : "profile_Popup_info_2");
    }

    private Sprite? Small(string name) => Assets.FindSprite($"{(_album switch
    {
        Mode.ModeSPStill => "AtlasGallery_SPStill",
        Mode.ModeTitleStill => "AtlasGallery_TitleStill",
        _ => "AtlasGallery_still",
    })}/{name}");
}
