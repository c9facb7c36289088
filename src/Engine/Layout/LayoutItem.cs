namespace Engine;

/// <summary>What a node asks of the row, column or grid around it.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>0: as wide as it is.</summary>
    public float Width { get; set; }

    /// <summary>0: as high as it is.</summary>
    public float Height { get; set; }

    /// <summary>How much it gets of the room that is left over in a row or column, beside the others' shares.</summary>
    public float Share { get; set; }

    /// <summary>Stands where it likes.</summary>
    public bool IsFree { get; set; }
}
