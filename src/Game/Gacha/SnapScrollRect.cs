using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Gacha;

/// <summary>Boxes as pages of a scroll view: pulling one by a tenth of its size turns to the next. The first and the last are ends.</summary>
public sealed class SnapScrollRect : ExtendedBehaviour<SM_Gacha>
{
    private const float Near = 0.009f;

    // Set by the scene file
    public ScrollView View = null!;
    public Banner_FooterIcon_Controller? Icon_Controller;
    public float smoothness = 10f;

    /// <summary>The share of a page that turns it.</summary>
    public float scrollWeight = 0.1f;

    /// <summary>Goes to the page anew in the next frame.</summary>
    public bool forcePositionUpdate { get; set; }

    public int hIndex { get; private set; }

    public int vIndex { get; private set; }

    public int hPageNum { get; private set; }

    public int vPageNum { get; private set; }

    /// <summary>From one page to the next, when the whole way is 1. There is none for a single page.</summary>
    public float hPerPage { get; private set; }

    public float vPerPage { get; private set; }

    public Vector2 targetPosition { get; private set; }

    public bool dragging { get; private set; }

    public int GetIndex => hIndex;

    private Vector2 Position
    {
        get => new(Share(View.Position.X, View.Range.X), Share(View.Position.Y, View.Range.Y));
        set => View.Position = value * View.Range;
    }

    private Vector2 SnapPosition => new(hPageNum > 0 ? hPerPage * hIndex : Position.X, vPageNum > 0 ? vPerPage * vIndex : Position.Y);

    public void SetPageNum_h(int pageCount)
    {
        hPageNum = pageCount;
        Icon_Controller?.InitCreateIcon(pageCount);
        Init();
    }

    public void Init() => hPerPage = vPerPage = hPageNum < 2 ? 0f : 1f / (hPageNum - 1);

    public void ScrollTo(int x, int y)
    {
        (hIndex, vIndex) = (x, y);
        forcePositionUpdate = true;
    }

    [FromContent]
    public void OnClick_Right() => Turn(1);

    [FromContent]
    public void OnClick_left() => Turn(-1);

    protected override void OnStart() => targetPosition = SnapPosition;

    protected override void OnUpdate(float delta)
    {
        if (dragging && !View.IsDragging)
            EndDrag();
        dragging = View.IsDragging;
        if (!dragging && Vector2.DistanceSquared(Position, targetPosition) >= 1e-10f)
        {
            Vector2 next = Vector2.Lerp(Position, targetPosition, Math.Clamp(smoothness * delta, 0f, 1f));
            Position = Vector2.Distance(next, targetPosition) < Near ? targetPosition : next;
        }
        if (!forcePositionUpdate)
            return;
        forcePositionUpdate = false;
        targetPosition = SnapPosition;
    }

    private static float Share(float position, float range) => range > 0f ? position / range : 0f;

    private void EndDrag()
    {
        View.Stop();
        hIndex = PageAfterPull(Position.X, hPerPage, hIndex, hPageNum);
        vIndex = PageAfterPull(Position.Y, vPerPage, vIndex, vPageNum);
        targetPosition = SnapPosition;
        Select();
    }

    private int PageAfterPull(float position, float perPage, int index, int pageCount)
    {
        if (pageCount < 2)
            return 0;
        float pulled = position / perPage - index;
        int turn = pulled >= scrollWeight ? 1 : pulled <= -scrollWeight ? -1 : 0;
        return Math.Clamp(index + turn, 0, pageCount - 1);
    }

    private void Turn(int pages)
    {
        if (hIndex + pages < 0 || hIndex + pages >= hPageNum)
            return;
        hIndex += pages;
        forcePositionUpdate = true;
        Select();
    }

    private void Select()
    {
        if (SceneManager is { } scene)
            scene.SetGachaGroup(hIndex);
        Icon_Controller?.UpdateIconImage(hIndex);
    }
}
