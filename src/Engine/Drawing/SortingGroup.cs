namespace Engine;

/// <summary>Is sorted among the others as a unit. Layers and orders below it only count within it.</summary>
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
