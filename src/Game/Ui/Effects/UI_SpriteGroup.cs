namespace Game.Ui;

/// <summary>Fades all pictures of the world on and below its node; each keeps its own colour.</summary>
public sealed partial class UI_SpriteGroup : Component
{
    private readonly Dictionary<WorldSprite, Color> _colors = [];
    private Color _color = Color.White;

    /// <summary>Only its alpha has an effect.</summary>
    public Color Color32RGBA
    {
        get => _color;
        set
        {
            _color = value;
            foreach ((WorldSprite sprite, Color own) in _colors)
                sprite.Color = _color = own.WithAlpha(value.A);
        }
    }

    /// <summary>Collects the pictures again, including those that were added since, with their current colours.</summary>
    public void DataInit()
    {
        _colors.Clear();
        foreach (WorldSprite sprite in Node.GetAllBelow<WorldSprite>(includeHidden: true))
            _colors.Add(sprite, sprite.Color);
    }

    protected override void OnCreated()
    {
        DataInit();
        if (_color.A < 1f)                              // only if the scene file has set it
            Color32RGBA = _color;
    }
}
