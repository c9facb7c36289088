using Game.App;

namespace Game.Story;

/// <summary>Lets the particles of an effect fade after a while, and takes the effect away.</summary>
public sealed class GA_ParticleFade_Mng : ExtendedBehaviour<SceneBaseManager>
{
    private const float PlaySeconds = 5.5f;

    // Set by the template
    public Particles[] ps_set = [];

    /// <summary>How many times as long as the fade the last of them live.</summary>
    public float fRemainPS_Factor = 3.7f;

    public void alphaZeroPlay(float fFadeSpan)
    {
        foreach (Particles particles in ps_set)
            particles.FadeTo(0f, fFadeSpan).OnDone(particles.Stop);
        Tween.Call(Node, fRemainPS_Factor * fFadeSpan, Node.Destroy).Unscaled();
    }

    protected override void OnStart() => Tween.Call(Node, PlaySeconds, () => alphaZeroPlay(1f)).Unscaled();
}
