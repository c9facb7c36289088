using System.Numerics;

namespace Engine;

/// <summary>Runs the layout groups and size fitters of one world.</summary>
public sealed class Layouts
{
    private readonly List<Arranger> _arrangers = [];
    private int _version = -1;

    /// <summary>Lays out a node and everything below it at once, for callers that need a size immediately.</summary>
    public static void Rebuild(Node node)
    {
        if (!node.Active)
            return;
        if (node.Get<SizeFitter>() is { Enabled: true } fitter)
            fitter.Arrange();
        if (node.Get<Layout>() is { Enabled: true } layout)
            layout.Arrange();
        foreach (Node child in node.Children)
            Rebuild(child);
    }

    internal void Add(Arranger arranger) => _arrangers.Add(arranger);

    internal void Remove(Arranger arranger) => _arrangers.Remove(arranger);

    internal void Step()
    {
        if (_version != World.Current.DrawOrderVersion)
        {
            _version = World.Current.DrawOrderVersion;
            foreach (Arranger arranger in _arrangers)
                arranger.FindDepth();
            _arrangers.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        }
        for (int i = 0; i < _arrangers.Count; i++)
            _arrangers[i].Guard(static arranger => ((Arranger)arranger).Arrange(), nameof(Arranger.Arrange));
    }

    internal static float WidthOf(Node node)
    {
        if (node.Get<LayoutItem>() is { Enabled: true, Width: > 0f } item)
            return item.Width;
        return node.Get<SizeFitter>() is { Enabled: true, Width: true } ? PreferredWidth(node) ?? node.Size.X : node.Size.X;
    }

    internal static float HeightOf(Node node, float width)
    {
        if (node.Get<LayoutItem>() is { Enabled: true, Height: > 0f } item)
            return item.Height;
        return node.Get<SizeFitter>() is { Enabled: true, Height: true } ? PreferredHeight(node, width) ?? node.Size.Y : node.Size.Y;
    }

    /// <summary>The largest preferred width of its components; null when none has one.</summary>
    internal static float? PreferredWidth(Node node)
    {
        float? width = null;
        IReadOnlyList<Component> components = node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is ILayoutSize size && components[i].Enabled)
                width = MathF.Max(width ?? 0f, size.PreferredWidth);
        }
        return width;
    }

    internal static float? PreferredHeight(Node node, float width)
    {
        float? height = null;
        IReadOnlyList<Component> components = node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is ILayoutSize size && components[i].Enabled)
                height = MathF.Max(height ?? 0f, size.PreferredHeight(width));
        }
        return height;
    }

    /// <summary>Sets a node's size and position. The position is measured from its parent's upper left corner, downwards.</summary>
    internal static void Put(Node item, Vector2 corner, Vector2 size)
    {
        item.AnchorMin = item.AnchorMax = Vector2.UnitY;
        item.SizeDelta = size;
        item.AnchoredPosition = new Vector2(corner.X + size.X * item.Pivot.X, -corner.Y - size.Y * (1f - item.Pivot.Y));
    }
}
