// These members work, but the game itself does not call them.

using Game.App;

namespace Game.Story;

/// <summary>Fades the particles of an effect out after a while, then removes the effect.</summary>
public sealed class GA_ParticleFade_Mng : ExtendedBehaviour<SceneBaseManager>
{
    private const float PlaySeconds = 5.5f;

    // Set by the template
    public Particles[] ps_set = [];

    /// <summary>After how many times the length of the fade the effect is removed.</summary>
    public float fRemainPS_Factor = 3.7f;

    public void alphaZeroPlay(float fFadeSpan)
    {
        foreach (Particles particles in ps_set)
            particles.FadeTo(0f, fFadeSpan).OnDone(particles.Stop);
        Tween.Call(Node, fRemainPS_Factor * fFadeSpan, Node.Destroy).Unscaled();
    }

    protected override void OnStart() => Tween.Call(Node, PlaySeconds, () => alphaZeroPlay(1f)).Unscaled();
}
