namespace Engine;

/// <summary>
/// A graphic that can stand in the world: it may have a sorting layer and an order of its own, and on the object layers UIFront and Effect
/// it is always drawn in the sharp picture.
/// </summary>
public abstract class WorldGraphic : Graphic
{
    /// <summary>Null: that of the canvas or sorting group around it.</summary>
    public SortingLayer? SortingLayer { get; set; }

    /// <summary>Null: that of the canvas or sorting group around it.</summary>
    public int? Order { get; set; }

    internal ScreenPicture PictureIn(in DrawScope scope) => Node.Layer is Layer.UIFront or Layer.Effect ? ScreenPicture.UI : scope.Picture;
}
