namespace Game.App;

/// <summary>Fits the scene's picture into the window: very wide windows get bars at the sides, very narrow ones above and below.</summary>
public sealed partial class CameraAspectController : Component
{
    public float x_aspect_MAX = 463;
    public float y_aspect_MAX = 214;
    public float x_aspect_MIN = 683;
    public float y_aspect_MIN = 512;

    public void UpdateAspect() => Screen.Fit(x_aspect_MIN / y_aspect_MIN, x_aspect_MAX / y_aspect_MAX);

    protected override void OnCreated() => UpdateAspect();
}
