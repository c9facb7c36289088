using Game.Ui;

namespace Game.Home;

/// <summary>A face behind a porthole, lit according to a slider or a switch.</summary>
public sealed class Porthole : Component
{
    private const float SwitchSeconds = 0.2f;
    private static readonly Color InTheDark = new(0.4f, 0.4f, 0.48f);

    // Set by the template
    public Image Glow = null!;
    public Image Lit = null!;
    public Image Face = null!;
    public Slider? Slider;
    public SwitchOnOff? Switch;

    /// <summary>Brightness, from 0 to 1.</summary>
    public float Light
    {
        get;
        set
        {
            field = value;
            Glow.Alpha = Lit.Alpha = value;
            Face.Color = Color.Lerp(InTheDark, Color.White, value);
        }
    }

    protected override void OnStart()
    {
        if (Slider is not null)
        {
            Light = Slider.Value;
            Slider.Changed += value => Light = value;
        }
        if (Switch is not null)
        {
            Light = LightOf(Switch.isOn);
            Switch.OnClick += isOn => Tween.To(Node, () => Light, value => Light = value, LightOf(isOn), SwitchSeconds);
        }
    }

    private static float LightOf(bool isOn) => isOn ? 1f : 0f;
}
