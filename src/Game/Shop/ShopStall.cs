using System.Globalization;
using System.Numerics;
using Game.Ui;

namespace Game.Shop;

/// <summary>Shows the seller, and divides the screen between the stall, the tickets and the tabs.</summary>
public sealed class ShopStall : Component
{
    private const float WideMargin = 100f;
    private const float Margin = 40f;
    private const float TabsWidth = 448f;
    private const float Gap = 46f;
    private const float Header = 120f;
    private const float BelowHeader = 118f;
    private const float Post = 24f;
    private const float FullWidth = 600f;
    private const float NarrowWidth = 520f;
    private const float NarrowScale = 0.78f;
    private static readonly Vector2 SizeOnTablet = new(724f, 470f);

    // Set by the scene file
    public Node Goods = null!;
    public Node Side = null!;
    public Node Seller = null!;
    public Node Exchanger = null!;
    public Text Words = null!;
    public Text Medals = null!;

    /// <summary>Parts that are scaled down when there is little space.</summary>
    public List<Node> Large = [];

    private bool _isNarrow;

    public void Show(int tab, string words)
    {
        bool isExchange = tab > (int)Shop_TabGroup.Shop_Item;
        Seller.Active = !isExchange;
        Exchanger.Active = isExchange;
        string[] lines = words.Split('\n', 2);
        Words.Value = lines is [var first, var second] ? $"{first}\n<color=#C4442F>{second}</color>" : words;
        Medals.Value = GachaMedalManager.GetGachaMedalValue.ToString("#,0", CultureInfo.InvariantCulture);
    }

    protected override void OnCreated() => OnScreenChanged();

    /// <summary>The stall gets the space beside the list, which shrinks if that would be too little. On high screens the stall is below the tabs.</summary>
    protected override void OnScreenChanged()
    {
        bool isBelow = Screen.IsTablet;
        float margin = FlexibleUIController.isChangePanelSizeDelta ? WideMargin : Margin;
        float room = Screen.Size.X - margin - TabsWidth - Gap - Post;
        float scale = isBelow ? 1f : Math.Min(1f, (room - NarrowWidth) / Goods.Size.X);
        float width = room - Goods.Size.X * scale;
        FromRight(Side, margin);
        Goods.Scale = new Vector2(scale);
        Goods.SizeDelta = Goods.SizeDelta with { Y = (Screen.Size.Y - Header) / scale - Screen.Size.Y };
        FromRight(Goods, isBelow ? Screen.Size.X - Margin - Goods.Size.X : margin + TabsWidth + Gap);
        (Node.AnchorMin, Node.AnchorMax) = isBelow ? (Vector2.UnitX, Vector2.UnitX) : (Vector2.Zero, Vector2.UnitY);
        (Node.OffsetMin, Node.OffsetMax) = isBelow
            ? (new Vector2(-SizeOnTablet.X, 0f), new Vector2(0f, SizeOnTablet.Y))
            : (Vector2.Zero, new Vector2(width, -BelowHeader));
        Narrow(!isBelow && width < FullWidth);
    }

    private void Narrow(bool isNarrow)
    {
        if (_isNarrow == isNarrow)
            return;
        _isNarrow = isNarrow;
        Large.ForEach(node => node.Scale *= isNarrow ? NarrowScale : 1f / NarrowScale);
    }

    private static void FromRight(Node node, float distance) =>
        node.AnchoredPosition = node.AnchoredPosition with { X = -distance - node.Size.X * node.Scale.X * (1f - node.Pivot.X) };
}
