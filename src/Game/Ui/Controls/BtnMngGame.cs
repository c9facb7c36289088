namespace Game.Ui;

/// <summary>Enables or disables the button on its node, and darkens everything on it while it is disabled.</summary>
public sealed class BtnMngGame : Component
{
    private const float Darkness = 0.6f;

    private readonly Dictionary<Graphic, (Color Own, Color Outline)> _lit = [];

    [FromContent]
    public void Btn_ClickActive(bool enable)
    {
        if (Get<Button>() is { } button)
            button.Interactable = enable;
        foreach (Graphic graphic in Node.GetAllBelow<Graphic>())
        {
            (Color Own, Color Outline) now = (graphic.Color, (graphic as Text)?.OutlineColor ?? default);
            if (enable)
                Paint(graphic, _lit.GetValueOrDefault(graphic, now));
            else if (_lit.TryAdd(graphic, now))
                Paint(graphic, (Dark(now.Own), Dark(now.Outline)));
        }
        if (enable)
            _lit.Clear();
    }

    private static void Paint(Graphic graphic, (Color Own, Color Outline) colors)
    {
        graphic.Color = colors.Own;
        (graphic as Text)?.OutlineColor = colors.Outline;
    }

    private static Color Dark(Color color) => new(color.R * Darkness, color.G * Darkness, color.B * Darkness);
}
