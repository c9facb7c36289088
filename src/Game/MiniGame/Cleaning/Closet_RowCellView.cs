using Game.App;

namespace Game.MiniGame;

/// <summary>An outfit on its hook, or a room in its frame.</summary>
public sealed class Closet_RowCellView : ExtendedBehaviour
{
    private const float FadeSeconds = 0.2f;

    /// <summary>Shows that there is something, but not what.</summary>
    private static readonly Color InTheDark = new(0.2f, 0.2f, 0.37f);

    // Set by the template
    public Image img_thumbnail = null!;

    /// <summary>Shown in place of a locked room; locked outfits have none, and are darkened instead.</summary>
    public Node? img_unknown;

    /// <summary>Marks what is in use.</summary>
    public Node img_settings = null!;
    public Node img_lock = null!;

    /// <summary>Marks what is being looked at.</summary>
    public Group cg_now = null!;

    private Action? _tapped;

    public string ID { get; private set; } = "";

    public bool isRelease { get; private set; }

    public void SetData(ClosetCSVData row, Sprite? picture, Action tapped)
    {
        (ID, isRelease, _tapped) = (row.ID, row.IsOwned, tapped);
        img_thumbnail.Sprite = picture;
        img_thumbnail.Color = isRelease ? Color.White : InTheDark;
        img_thumbnail.Node.Active = isRelease || img_unknown is null;
        img_unknown?.Active = !isRelease;
        img_lock.Active = !isRelease;
    }

    public void RefreshView(bool isInUse, bool isSelected, bool isAnimated)
    {
        img_settings.Active = isInUse;
        float to = isSelected && !isInUse ? 1f : 0f;
        Tween.KillAllOf(cg_now.Node);
        if (isAnimated)
            cg_now.Node.FadeTo(to, FadeSeconds);
        else
            cg_now.Alpha = to;
    }

    [FromContent]
    public void Btn_Click() => _tapped?.Invoke();
}
