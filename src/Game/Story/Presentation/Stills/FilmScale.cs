using System.Numerics;

namespace Game.Story;

/// <summary>
/// Films are drawn for the widest screens. On narrower ones they are scaled down, so that the full width stays visible; the gaps above and below are hidden by
/// the strips of the film.
/// </summary>
public sealed class FilmScale : Component
{
    /// <summary>All pictures over the story are enlarged by this factor.</summary>
    public const float Enlarged = 1.142f;

    private const float StripHeight = 72f;

    /// <summary>Nothing is cut off; the gaps above and below stay empty.</summary>
    public bool IsWhole;

    /// <summary>The scale of its smallest picture, which also has to reach the strips.</summary>
    public float Smallest = 1f;

    protected override void OnCreated() => OnScreenChanged();

    protected override void OnScreenChanged()
    {
        float seen = Screen.Size.X / Screen.FullWidth;
        float high = (Screen.Size.Y - 2f * StripHeight) / (Screen.TabletHeight * Smallest) / Enlarged;
        Node.Scale = new Vector2(IsWhole ? seen / Enlarged : MathF.Max(seen, high));
    }
}
