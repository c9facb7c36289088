using System.Numerics;

namespace Game.Gallery;

/// <summary>A shelf with its slides.</summary>
public sealed class AlbumCellView : GalleryBase
{
    private const float ComeSeconds = 0.3f;
    private const float Step = 0.1f;

    // Set by the template
    public ScrollView View = null!;
    public CellList Scroller = null!;
    public Group cg_Item = null!;

    private MasterData? _row;
    private GalleryDataManager.enumAlbumMode _album;
    private bool _isStale;

    /// <summary>Sets the row. The slides change in the next frame, so that scrolling never fills two lists in one frame.</summary>
    public void SetData(MasterData row, GalleryDataManager.enumAlbumMode album)
    {
        (_row, _album) = (row, album);
        _isStale = true;
        cg_Item.Alpha = 1f;
    }

    public Tween AmCreate_AlbumAnimation()
    {
        cg_Item.Alpha = 0f;
        return cg_Item.FadeTo(1f, ComeSeconds, Ease.Linear).Delay(Step * _row!.Index);
    }

    protected override void OnUpdate(float delta)
    {
        if (_row is null)
            return;
        if (!_isStale)
        {
            _row.normalizedScrollPosition = View.Range.X > 0f ? View.Position.X / View.Range.X : 0f;
            return;
        }
        _isStale = false;
        Scroller.Show(_row.childData_Still.Count, (cell, index) => cell.Get<StillCellView>()!.SetData(_row.childData_Still[index], _album));
        View.Stop();
        View.Position = new Vector2(_row.normalizedScrollPosition * View.Range.X, 0f);
    }
}
