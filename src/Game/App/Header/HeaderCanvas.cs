namespace Game.App;

/// <summary>Switches the header between the picture that can be blurred and the one that stays sharp.</summary>
public sealed class HeaderCanvas : Component
{
    public Canvas TargetCanvas = null!;                 // set by the scene file

    public void RenderingMode(HeaderRenderingMode mode)
    {
        Camera? camera = mode switch
        {
            HeaderRenderingMode.PopupFront => AppScene.Camera?.CameraUI,
            HeaderRenderingMode.UI => AppScene.Camera?.CameraMain,
            _ => null,
        };
        if (camera is not null)
            TargetCanvas.Picture = camera.Picture;
    }
}
