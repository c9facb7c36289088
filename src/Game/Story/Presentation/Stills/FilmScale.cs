using System.Numerics;

namespace Game.Story;

/// <summary>Films are drawn for the widest and the highest screens. On others they stand further off, so that less is cut away at their sides.</summary>
public sealed class FilmScale : Component
{
    /// <summary>All pictures over the story are shown so much larger than they are drawn.</summary>
    private const float Enlarged = 1.142f;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged() =>
        Node.Scale = new Vector2(MathF.Max(Screen.Size.X / Screen.FullWidth, Screen.Size.Y / (Screen.TabletHeight * Enlarged)));
}
