using Game.Ui;

namespace Game.App;

/// <summary>Makes an effect larger on wide screens, where it would look small.</summary>
public sealed class Particle_Scaler : ExtendedBehaviour<SceneBaseManager>
{
    public float fScale = 1.5f;

    protected override void OnEnabled()
    {
        if (FlexibleUI.TargetUIMode == UIMode.Phone)
            Node.Scale *= fScale;
    }
}
