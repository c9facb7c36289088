using System.Numerics;

namespace Game.App;

/// <summary>Fits the scene's picture to the window: very wide windows get bars left and right, very narrow ones above and below.</summary>
public sealed class CameraAspectController : Component
{
    public float x_aspect_MAX = 463;
    public float y_aspect_MAX = 214;
    public float x_aspect_MIN = 683;
    public float y_aspect_MIN = 512;

    public void UpdateAspect() => Screen.Fit(x_aspect_MIN / y_aspect_MIN, x_aspect_MAX / y_aspect_MAX);

    /// <summary>The used part of a window of this size, in shares of it.</summary>
    public Rect calcAspect(float width, float height)
    {
        float tooWide = width / height / (x_aspect_MAX / y_aspect_MAX);
        float tooHigh = height / width / (y_aspect_MIN / x_aspect_MIN);
        var used = new Vector2(tooWide > 1f ? 1f / tooWide : 1f, tooHigh > 1f ? 1f / tooHigh : 1f);
        Vector2 corner = (Vector2.One - used) / 2f;
        return new Rect(corner, corner + used);
    }

    protected override void OnCreated() => UpdateAspect();
}
