using Game.Framework;

namespace Game.Ui;

/// <summary>Shows sparks at every tap, even where there is nothing to tap.</summary>
public sealed class TouchEffect : Component
{
    private static readonly Singleton<TouchEffect> One = new();

    public Particles defaultTapEffect = null!;      // set by the scene file
    public Particles? tapEffect;

    public static TouchEffect? TouchEffectInstance => One.Instance;

    /// <summary>Removes the sparks, for example before a photo.</summary>
    public void Clear() => (tapEffect.Exists() ? tapEffect : defaultTapEffect).Clear();

    protected override void OnCreated() => One.Claim(this);

    protected override void OnUpdate(float delta)
    {
        if (Input.Touch is not { } point)
            return;
        Particles effect = tapEffect = tapEffect.Exists() ? tapEffect : defaultTapEffect;
        effect.Node.Active = true;
        effect.Node.WorldPosition = point;
        effect.Play();
    }
}
