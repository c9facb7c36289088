using System.Globalization;
using Game.App;
using Game.Ui;

namespace Game.MiniGame;

/// <summary>A line for one scene; its light is on until the scene has been read.</summary>
public sealed class ArchiveList_RowCellView : ExtendedBehaviour
{
    private static readonly Color NumberOnPaper = new(0xB5 / 255f, 0x62 / 255f, 0x2F / 255f);
    private static readonly Color TitleOnNight = new(0xC8 / 255f, 0xCE / 255f, 0xE6 / 255f);

    // Set by the template
    public Image CellImage = null!;
    public Text Number = null!;
    public Text uit_Title = null!;
    public Node OverlayLock = null!;
    public Node LockImage = null!;
    public Node Attention = null!;
    public Node Check = null!;

    private Action? _open;

    /// <param name="status">0: has not happened yet; 1: has happened; 2: has been read.</param>
    /// <param name="isReleased">True if it can happen by now.</param>
    public void SetData(int index, string spot, string title, int status, bool isReleased, Action<int> open)
    {
        _open = () => open(index);
        CellImage.Sprite = Assets.Sprite($"Atlas_Archive/assist_archive_{spot}");
        Number.Value = string.Create(CultureInfo.InvariantCulture, $"No.{index + 1:00}");
        uit_Title.Value = title;
        bool isSeen = status != 0;
        Number.Color = isSeen ? NumberOnPaper : GlobalColor.Beige;
        uit_Title.Color = isSeen ? GlobalColor.Shadow : TitleOnNight;
        OverlayLock.Active = !isSeen;
        LockImage.Active = !isReleased;
        Attention.Active = status == 1;
        Check.Active = status == 2;
    }

    [FromContent]
    public void Btn_Cell_Click() => _open?.Invoke();
}
