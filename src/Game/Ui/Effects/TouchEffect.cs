using Game.Framework;

namespace Game.Ui;

/// <summary>A spark under every tap.</summary>
public sealed class TouchEffect : Component
{
    private static readonly Only<TouchEffect> One = new();

    public static TouchEffect? TouchEffectInstance => One.Instance;

    protected override void OnCreated() => One.Claim(this);
}
