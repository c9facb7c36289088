namespace Engine;

/// <summary>Walks the tree once a frame, sorts what is shown, and fills the draw list.</summary>
public sealed class Renderer
{
    private readonly List<Shown> _shown = [];

    public DrawList List { get; } = new();

    /// <summary>What was drawn last, from back to front: taps are tested against it, so one meets what one sees.</summary>
    internal IReadOnlyList<Shown> Shown => _shown;

    internal void Draw(World world)
    {
        _shown.Clear();
        List.Clear();
        Collect(world.Scene, DrawScope.Outermost);
        Collect(world.Kept, DrawScope.Outermost);
        if (!IsSorted())
            Sort();
        foreach (Shown shown in _shown)
        {
            if (shown.Scope.Alpha * shown.Graphic.Alpha > 0f)
                shown.Graphic.Draw(List, shown.Scope);
        }
    }

    private void Collect(Node node, DrawScope scope)
    {
        if (!node.Active)
            return;
        IReadOnlyList<Component> components = node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is IDrawScope around && components[i].Enabled)
                around.Enter(ref scope);
        }
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Graphic { IsLive: true } graphic)
                _shown.Add(new Shown(graphic, scope, _shown.Count));
        }
        foreach (Node child in node.Children)
            Collect(child, scope);
    }

    private bool IsSorted()
    {
        for (int i = 1; i < _shown.Count; i++)
        {
            if (Engine.Shown.Compare(_shown[i - 1], _shown[i]) > 0)
                return false;
        }
        return true;
    }

    private void Sort() => _shown.Sort(Engine.Shown.Compare);
}

/// <summary>A graphic in the place that this frame gives it.</summary>
internal readonly record struct Shown(Graphic Graphic, DrawScope Scope, int PlaceInTree)
{
    /// <summary>From back to front: picture, sorting layer, order, place in the tree.</summary>
    public static int Compare(Shown a, Shown b)
    {
        int difference = a.Scope.Picture.CompareTo(b.Scope.Picture);
        if (difference == 0)
            difference = a.Scope.SortingLayer.CompareTo(b.Scope.SortingLayer);
        if (difference == 0)
            difference = a.Scope.Order.CompareTo(b.Scope.Order);
        return difference != 0 ? difference : a.PlaceInTree.CompareTo(b.PlaceInTree);
    }
}
