namespace Game.Ui;

/// <summary>Fades the one picture on its node.</summary>
public sealed partial class NestedFadeGroupSpriteRenderer : NestedFadeGroupBase
{
    private WorldSprite? _picture;

    public override float AlphaSelf { get => Picture.Alpha; set => Picture.Alpha = value; }

    /// <summary>The picture's colour with the visible alpha.</summary>
    public Color Color { get => Picture.Color.WithAlpha(AlphaTotal); set => Picture.Color = value; }

    public Sprite? Sprite { get => Picture.Sprite; set => Picture.Sprite = value; }

    private WorldSprite Picture => _picture ??= Get<WorldSprite>() ?? throw new InvalidOperationException($"{this} has no picture to fade.");
}
