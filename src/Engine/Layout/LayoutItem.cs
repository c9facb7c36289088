namespace Engine;

/// <summary>Settings of a node for the row, column or grid around it.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>0: as wide as it is.</summary>
    public float Width { get; set; }

    /// <summary>0: as high as it is.</summary>
    public float Height { get; set; }

    /// <summary>Its share of the room that is left over in a row or column, relative to the others' shares.</summary>
    public float Share { get; set; }

    /// <summary>The layout ignores it.</summary>
    public bool IsFree { get; set; }
}
