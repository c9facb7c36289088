namespace Game.Ui;

/// <summary>Switches the button of its node on and off, and darkens all that is on it.</summary>
public sealed class BtnMngGame : Component
{
    private const float Darkness = 0.6f;

    private readonly Dictionary<Graphic, Color> _lit = [];

    [FromContent]
    public void Btn_ClickActive(bool enable)
    {
        if (Get<Button>() is { } button)
            button.Interactable = enable;
        foreach (Graphic graphic in Node.GetAllBelow<Graphic>())
        {
            if (enable)
                graphic.Color = _lit.GetValueOrDefault(graphic, graphic.Color);
            else if (_lit.TryAdd(graphic, graphic.Color))
                graphic.Color = Dark(graphic.Color);
        }
        if (enable)
            _lit.Clear();
    }

    private static Color Dark(Color color) => new(color.R * Darkness, color.G * Darkness, color.B * Darkness);
}
