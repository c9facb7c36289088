using System.Numerics;

namespace Engine;

/// <summary>
/// A layer as large as the screen, with its centre at 0, 0. It sets the picture and the order in which everything below it is drawn. A canvas inside another
/// one only changes the order: it keeps its own rectangle and the outer one's picture.
/// </summary>
public sealed class Canvas : Component, IDrawScope
{
    /// <summary>Can change at any time: behind a popup a canvas moves to the main picture, which is blurred, and back.</summary>
    public ScreenPicture Picture { get; set; } = ScreenPicture.UI;

    public SortingLayer SortingLayer { get; set; } = SortingLayer.UI;

    public int Order { get; set; }

    /// <summary>Lets the canvas stand in the world and be seen through this camera; without one it is fixed to the screen.</summary>
    public Camera? Camera { get; set; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        scope.SortingLayer = SortingLayer;
        scope.Order = Order;
        if (scope.IsInCanvas)
            return;
        scope.IsInCanvas = true;
        scope.Picture = Picture;
        scope.Camera = Camera.Exists() ? Camera : null;
    }

    protected override void OnCreated() => FillScreen();

    protected override void OnParentChanged() => FillScreen();

    protected override void OnScreenChanged() => FillScreen();

    private void FillScreen()
    {
        if (Node.Parent?.GetAbove<Canvas>() is not null)
            return;
        Node.AnchorMin = Node.AnchorMax = Node.Pivot = new Vector2(0.5f);
        Node.SizeDelta = Screen.Size;
        Node.WorldPlace = new Place(Vector2.Zero, 0f, Vector2.One);
    }
}
