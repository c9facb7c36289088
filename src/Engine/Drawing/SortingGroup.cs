namespace Engine;

/// <summary>
/// Takes its place among the others as one thing. Layers and orders of what is below it only count among themselves.
/// </summary>
public sealed class SortingGroup : Component, IDrawScope
{
    /// <summary>Null: that of the canvas or sorting group around it.</summary>
    public SortingLayer? SortingLayer { get; set; }

    /// <summary>Null: that of the canvas or sorting group around it.</summary>
    public int? Order { get; set; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        scope.SortingLayer = default;
        scope.Order = 0;
    }
}
