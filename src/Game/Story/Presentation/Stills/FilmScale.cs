using System.Numerics;

namespace Game.Story;

/// <summary>Films are drawn for the widest and the highest screens. On others they stand further off, so that less is cut away at their sides.</summary>
public sealed class FilmScale : Component
{
    /// <summary>All pictures over the story are shown so much larger than they are drawn.</summary>
    public const float Enlarged = 1.142f;

    /// <summary>Nothing is cut away, and what is left of the screen above and below stays empty.</summary>
    public bool IsWhole;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        Vector2 needed = Screen.Size / new Vector2(Screen.FullWidth, Screen.TabletHeight);
        Node.Scale = new Vector2(IsWhole ? needed.X / Enlarged : MathF.Max(needed.X, needed.Y / Enlarged));
    }
}
