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

    private const float StripHeight = 72f;

    /// <summary>Nothing is cut away, and what is left of the screen above and below stays empty.</summary>
    public bool IsWhole;

    /// <summary>So small stands the smallest of its pictures, which has to reach the strips, too.</summary>
    public float Smallest = 1f;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float seen = Screen.Size.X / Screen.FullWidth;
        float high = (Screen.Size.Y - 2f * StripHeight) / (Screen.TabletHeight * Smallest) / Enlarged;
        Node.Scale = new Vector2(IsWhole ? seen / Enlarged : MathF.Max(seen, high));
    }
}
