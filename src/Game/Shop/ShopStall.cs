using System.Globalization;
using System.Numerics;
using Game.Ui;

namespace Game.Shop;

/// <summary>Who stands behind the counter, and how the screen is shared between the stall, the tickets and the tabs.</summary>
public sealed class ShopStall : Component
{
    private const float WideMargin = 100f;
    private const float Margin = 40f;
    private const float TabsWidth = 448f;
    private const float Gap = 46f;
    private const float Post = 24f;
    private const float FullWidth = 600f;
    private const float NarrowScale = 0.78f;
    private const float LeaningBy = 84f;
    private static readonly Vector2 SizeOnTablet = new(724f, 470f);

    // Set by the scene file
    public Node Goods = null!;
    public Node Side = null!;
    public Node Seller = null!;
    public Node Exchanger = null!;

    /// <summary>Says something; there is no room for it beside a narrow list.</summary>
    public Node Sign = null!;
    public Text Words = null!;
    public Text Medals = null!;

    /// <summary>What needs room, and is smaller where there is little.</summary>
    public List<Node> Large = [];

    /// <summary>His face lies beside the middle.</summary>
    public Node Leaning = null!;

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

    protected override void OnCreated() => Place();

    protected override void OnSizeChanged() => Place();

    /// <summary>The list keeps its width. What is left is the stall's; on high screens that is below the tabs.</summary>
    private void Place()
    {
        float margin = FlexibleUIController.isChangePanelSizeDelta ? WideMargin : Margin;
        FromRight(Side, margin);
        if (Screen.IsTablet)
        {
            FromRight(Goods, Screen.Size.X - Margin - Goods.Size.X);
            Node.AnchorMin = Node.AnchorMax = Vector2.UnitX;
            Node.SizeDelta = SizeOnTablet;
            Node.AnchoredPosition = new Vector2(-SizeOnTablet.X * (1f - Node.Pivot.X), SizeOnTablet.Y * Node.Pivot.Y);
            return;
        }
        FromRight(Goods, margin + TabsWidth + Gap);
        float width = Screen.Size.X - margin - TabsWidth - Gap - Goods.Size.X - Post;
        if (Node.Size.X != width)
        {
            Node.Size = Node.Size with { X = width };
            Node.AnchoredPosition = Node.AnchoredPosition with { X = width * Node.Pivot.X };
        }
        bool isNarrow = width < FullWidth;
        Sign.Active = !isNarrow;
        if (_isNarrow == isNarrow)
            return;
        _isNarrow = isNarrow;
        Large.ForEach(node => node.Scale *= isNarrow ? NarrowScale : 1f / NarrowScale);
        Leaning.AnchoredPosition += new Vector2(isNarrow ? LeaningBy : -LeaningBy, 0f);
    }

    private static void FromRight(Node node, float distance) =>
        node.AnchoredPosition = node.AnchoredPosition with { X = -distance - node.Size.X * (1f - node.Pivot.X) };
}
