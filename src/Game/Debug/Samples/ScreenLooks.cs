using System.Numerics;

namespace Game.Debug;

/// <summary>
/// All effects on the main picture, one at a time. <see cref="ScreenEffects"/> can combine any of them, and a tween can animate them. A scene that has one from
/// its start has a <see cref="Ui.MobilePostProcessManager"/>.
/// </summary>
public sealed class ScreenLooks : Component
{
    private static readonly (string Label, string Name, Action<ScreenEffects> Wear)[] Looks =
    [
        ("原來的樣子", nameof(ScreenEffects.Reset), _ => { }),
        ("沒戴眼鏡", nameof(ScreenEffects.Blur), picture => picture.Blur = 16f),
        ("亮處發光", nameof(ScreenEffects.Bloom), picture => (picture.Bloom, picture.BloomThreshold) = (2f, 0.4f)),
        ("舊照片", nameof(ScreenEffects.Sepia), picture => picture.Sepia = 1f),
        ("衝過來", nameof(ScreenEffects.RadialBlur), picture => picture.RadialBlur = 0.6f),
        ("印歪了", nameof(ScreenEffects.ColorShift), picture => picture.ColorShift = new Vector2(0.006f, 0f)),
        ("貓眼", nameof(ScreenEffects.Lens), picture => picture.Lens = 1.5f),
        ("往後退", nameof(ScreenEffects.Lens), picture => picture.Lens = -0.4f),
        ("訊號不好", nameof(ScreenEffects.Glitch), picture => picture.Glitch = 0.03f),
        ("磨利", nameof(ScreenEffects.Sharpness), picture => picture.Sharpness = 1.5f),
        ("月光", nameof(ScreenEffects.Tint), picture => picture.Tint = new Color(0.55f, 0.7f, 1f)),
        ("多一倍燈油", nameof(ScreenEffects.Exposure), picture => picture.Exposure = 1f),
        ("起霧", nameof(ScreenEffects.Brightness), picture => picture.Brightness = 0.2f),
        ("黑白分明", nameof(ScreenEffects.Contrast), picture => picture.Contrast = 0.5f),
        ("沒有顏色", nameof(ScreenEffects.Saturation), picture => picture.Saturation = -1f),
        ("看清暗處", nameof(ScreenEffects.Gamma), picture => picture.Gamma = 0.7f),
        ("只印兩色", nameof(ScreenEffects.Lookup), picture => (picture.Lookup, picture.LookupShare) = (ColorTable.Of(TwoInks), 1f)),
        ("角落暗了", nameof(ScreenEffects.Vignette), picture => (picture.Vignette, picture.VignetteSoftness) = (0.5f, 0.2f)),
    ];

    public Node Buttons = null!;                        // set by the scene file

    protected override void OnCreated()
    {
        foreach ((string label, string name, Action<ScreenEffects> wear) in Looks)
        {
            Node sample = Template.Of("sample/Sample").Create(Buttons);
            sample.Part<Text>("Button/Text").Value = label;
            sample.Part<Text>("Caption").Value = $"{nameof(ScreenEffects)}\n{name}";
            sample.Part<Button>("Button").Clicked += () =>
            {
                ScreenEffects.Main.Reset();
                wear(ScreenEffects.Main);
            };
        }
    }

    protected override void OnDestroyed() => ScreenEffects.Main.Reset();

    /// <summary>Vermilion for light colours, night blue for dark ones.</summary>
    private static Color TwoInks(Color color) =>
        Color.Lerp(new Color(0.08f, 0.1f, 0.28f), new Color(1f, 0.78f, 0.5f), MathF.Min(1f, (color.R + color.G + color.B) / 2f));
}
