using System.Numerics;

namespace Game.Story;

/// <summary>
/// Films are drawn for the widest screens. On narrower ones they stand further off, so that the same is seen from side to side; what is then missing
/// above and below lies behind the strips of the film.
/// </summary>
public sealed class FilmScale : Component
{
    /// <summary>All pictures over the story are shown so much larger than they are drawn.</summary>
    public const float Enlarged = 1.142f;

    /// <summary>Nothing is cut away, and what is left of the screen above and below stays empty.</summary>
    public bool IsWhole;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float seen = Screen.Size.X / Screen.FullWidth;
        Node.Scale = new Vector2(IsWhole ? seen / Enlarged : seen);
    }
}
