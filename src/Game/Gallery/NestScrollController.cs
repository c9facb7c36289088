using System.Numerics;

namespace Game.Gallery;

/// <summary>The rows of an album. Each can be scrolled horizontally if the window is too narrow for it.</summary>
public sealed class NestScrollController : GalleryBase
{
    // Set by the scene file
    public ScrollView View = null!;
    public CellList masterScroller = null!;

    private List<MasterData> _rows = [];

    /// <summary>Shows another album, scrolled to the top.</summary>
    public void SetList_StillData(List<StillData> stills, GalleryDataManager.enumAlbumMode album)
    {
        _rows = MasterData.RowsOf(stills);
        View.Stop();
        View.Position = Vector2.Zero;
        masterScroller.Show(_rows.Count, (cell, index) => cell.Get<AlbumCellView>()!.SetData(_rows[index], album));
    }

    /// <summary>Shows the rows one after another.</summary>
    public Sequence AmCreate_AlbumAnimation()
    {
        var coming = new Sequence(Node);
        for (int i = 0; i < _rows.Count; i++)
        {
            if (masterScroller.CellOf(i)?.Get<AlbumCellView>() is { } row)
                coming.Insert(0f, row.AmCreate_AlbumAnimation());
        }
        return coming;
    }
}
