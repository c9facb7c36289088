// These members work, but the game itself does not call them.

using System.Collections;
using System.Numerics;
using Game.App;
using Game.Ui;

namespace Game.Gacha;

public sealed partial class SM_Gacha
{
    public static bool GetIsObtained(string pieceId) => GetGachaCard_Json(GetCardID(pieceId), sync: true).Has(CardPictures.NumberOf(pieceId));

    /// <summary>For testers: always pays with coins.</summary>
    [FromContent]
    public void Debug_Btn_Click_PlayGacha(int count) => Btn_Click_PlayGacha(GachaType.Coin, count);
}

public sealed partial class GachaGauge
{
    public int GAUGEUP_VALUE_R => _gains[0];

    public int GAUGEUP_VALUE_SR => _gains[1];

    public int GAUGEUP_VALUE_SSR => _gains[2];
}

public sealed partial class Gacha_GroupBanner_CellView
{
    public Action<int>? cellButtonClicked { get; set; }

    [FromContent]
    public void CellButtonFixedInteger_OnClick(int value) => cellButtonClicked?.Invoke(value);
}

public sealed partial class Gacha_GroupBanner_Controller
{
    public int GetIndex => hIndex;
}

/// <summary>The lettering of a completed card: it grows, and a white copy bursts off it.</summary>
public sealed class Gacha_CompleteTextKira : ExtendedBehaviour<SceneBaseManager>
{
    private const float StepSeconds = 0.02f;

    // Set by the template
    public Node goComplete = null!;
    public Node goCompleteW = null!;

    /// <summary>A glint over the lettering.</summary>
    public Shine matComplete = null!;

    private float _place = 1f;

    /// <summary>Runs the glint over the lettering.</summary>
    public void whiteKira() => Run(Cross());

    protected override void OnStart()
    {
        matComplete.Place = _place;
        Run(Appear());
    }

    private IEnumerator Appear()
    {
        yield return Waits.Seconds(1f);
        goComplete.Active = true;
        goComplete.ScaleTo(1f, 2f, Ease.InExpo);
        yield return Waits.Seconds(2f);
        goCompleteW.Active = true;
        goCompleteW.ScaleTo(2f, 2f, Ease.OutQuart);
        goCompleteW.Get<Image>()!.FadeTo(0f, 2f, Ease.Linear);
    }

    private IEnumerator Cross()
    {
        for (_place -= 0.1f; _place > 0f; _place -= 0.1f)
        {
            matComplete.Place = _place;
            yield return Waits.Seconds(StepSeconds);
        }
    }
}

/// <summary>Marks the ring around a completed card.</summary>
public sealed class RingController : ExtendedBehaviour<SceneBaseManager>;

/// <summary>A scroll view with pages: dragging by a tenth of a page turns to the next. It does not wrap around.</summary>
public sealed class SnapScrollRect : ExtendedBehaviour<SM_Gacha>
{
    private const float Near = 0.009f;

    // Set by the scene file
    public ScrollView View = null!;
    public Banner_FooterIcon_Controller? Icon_Controller;
    public float smoothness = 10f;

    /// <summary>The fraction of a page that turns it.</summary>
    public float scrollWeight = 0.1f;

    /// <summary>Scrolls to the current page again in the next frame.</summary>
    public bool forcePositionUpdate { get; set; }

    public int hIndex { get; private set; }

    public int vIndex { get; private set; }

    public int hPageNum { get; private set; }

    public int vPageNum { get; private set; }

    /// <summary>The distance between two pages as a fraction of the whole; 0 if there is only one.</summary>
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

/// <summary>A box as a row of a collapsible list.</summary>
public sealed class Gacha_Explain_ListData : Gacha_Explain
{
    internal bool isExpanded { get; set; }

    internal float collapsedSize { get; set; }

    internal float expandedSize { get; set; }

    internal Ease TweenType { get; set; }

    internal float ExpandSeconds { get; set; }

    internal float CollapseSeconds { get; set; }

    internal float Size => isExpanded ? expandedSize : collapsedSize;

    internal float SizeDifference => expandedSize - collapsedSize;
}
