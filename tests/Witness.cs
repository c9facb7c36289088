namespace Tests;

/// <summary>Tells how the node to which it is added is drawn.</summary>
internal sealed class Witness : Graphic
{
    /// <summary>The picture into which it was last drawn; null if it was not.</summary>
    public ScreenPicture? Picture { get; set; }

    protected override void Draw(DrawList list, in DrawScope scope) => Picture = scope.Picture;
}
