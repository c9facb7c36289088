using Game.App;

namespace Game.Gacha;

/// <summary>Fades in whenever it is shown.</summary>
public sealed class TapObjFadeOn : ExtendedBehaviour<SceneBaseManager>
{
    // Set by the template
    public Group cg = null!;
    public float fFadeSpan = 0.35f;

    private Tween? _fade;

    protected override void OnEnabled()
    {
        _fade?.Kill();
        cg.Alpha = 0f;
        _fade = cg.FadeTo(1f, fFadeSpan);
    }
}
