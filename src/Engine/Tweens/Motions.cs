using System.Numerics;

namespace Engine;

/// <summary>The everyday tweens, for use in a routine: <c>yield return door.MoveTo(aside, 0.5f);</c></summary>
public static class Motions
{
    public static ValueTween<Vector2> MoveTo(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.AnchoredPosition, value => node.AnchoredPosition = value, to, seconds, ease);

    public static ValueTween<float> MoveXTo(this Node node, float to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.AnchoredPosition.X, value => node.AnchoredPosition = node.AnchoredPosition with { X = value }, to, seconds, ease);

    public static ValueTween<float> MoveYTo(this Node node, float to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.AnchoredPosition.Y, value => node.AnchoredPosition = node.AnchoredPosition with { Y = value }, to, seconds, ease);

    /// <summary>Slides to where the node is now, from this far away. That place may change meanwhile, with the shape of the window.</summary>
    public static ValueTween<Vector2> ComeFrom(this Node node, Vector2 way, float seconds, Ease ease = Ease.OutQuad)
    {
        Vector2 left = Vector2.Zero;
        return Tween.To(node, () => left, value =>
        {
            node.AnchoredPosition += value - left;
            left = value;
        }, Vector2.Zero, seconds, ease).From(way);
    }

    public static ValueTween<Vector2> ScaleTo(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.Scale, value => node.Scale = value, to, seconds, ease);

    public static ValueTween<Vector2> ScaleTo(this Node node, float to, float seconds, Ease ease = Ease.OutQuad) =>
        node.ScaleTo(new Vector2(to), seconds, ease);

    /// <summary>Degrees, to the left; whole turns count.</summary>
    public static ValueTween<float> TurnTo(this Node node, float to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.Rotation, value => node.Rotation = value, to, seconds, ease);

    public static ValueTween<Vector2> SizeTo(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.SizeDelta, value => node.SizeDelta = value, to, seconds, ease);

    public static ValueTween<Vector2> PivotTo(this Node node, Vector2 to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(node, () => node.Pivot, value => node.Pivot = value, to, seconds, ease);

    /// <summary>Fades the node with all that is below it.</summary>
    public static ValueTween<float> FadeTo(this Node node, float to, float seconds, Ease ease = Ease.OutQuad) =>
        node.GetOrAdd<Group>().FadeTo(to, seconds, ease);

    /// <summary>Shows the node at once as it begins, then fades it with all that is below it.</summary>
    public static ValueTween<float> Fade(this Node node, float from, float to, float seconds, Ease ease = Ease.OutQuad)
    {
        node.GetOrAdd<Group>().Alpha = from;
        return node.FadeTo(to, seconds, ease);
    }

    public static ValueTween<float> FadeTo(this Group group, float to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(group.Node, () => group.Alpha, value => group.Alpha = value, to, seconds, ease);

    public static ValueTween<float> FillTo(this Image image, float to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(image.Node, () => image.Fill, value => image.Fill = value, to, seconds, ease);

    public static ValueTween<float> FadeTo(this Graphic graphic, float to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(graphic.Node, () => graphic.Alpha, value => graphic.Alpha = value, to, seconds, ease);

    public static ValueTween<Color> ColorTo(this Graphic graphic, Color to, float seconds, Ease ease = Ease.OutQuad) =>
        Tween.To(graphic.Node, () => graphic.Color, value => graphic.Color = value, to, seconds, ease);

    /// <summary>Knocks the place to one side; it swings back, <paramref name="vibrato"/> times a second, and comes to rest where it was.</summary>
    public static Tween PunchPosition(this Node node, Vector2 strength, float seconds, int vibrato = 10) =>
        Swing(node, PunchWay(strength, seconds, vibrato), seconds);

    /// <summary>Shakes the place in all directions, <paramref name="vibrato"/> times a second, and ends where it was.</summary>
    public static Tween ShakePosition(this Node node, Vector2 strength, float seconds, int vibrato = 10, bool fades = true) =>
        Swing(node, ShakeWay(strength, seconds, vibrato, fades), seconds);

    private static Tween Swing(Node node, Vector2[] way, float seconds)
    {
        Vector2 rest = default;
        Tween swing = Tween.To(node, () => 0f, share =>
        {
            float place = share * (way.Length - 1);
            int from = Math.Min((int)place, way.Length - 2);
            node.AnchoredPosition = rest + Vector2.Lerp(way[from], way[from + 1], place - from);
        }, 1f, seconds, Ease.Linear);
        return swing.OnStart(() => rest = node.AnchoredPosition);
    }

    private static Vector2[] PunchWay(Vector2 strength, float seconds, int vibrato)
    {
        Vector2[] way = new Vector2[Stops(seconds, vibrato)];
        for (int i = 1; i < way.Length - 1; i++)
            way[i] = strength * (1f - (i - 1f) / (way.Length - 2)) * (i % 2 == 1 ? 1f : -1f);
        return way;
    }

    private static Vector2[] ShakeWay(Vector2 strength, float seconds, int vibrato, bool fades)
    {
        Random chance = World.Current.Chance;
        Vector2[] way = new Vector2[Stops(seconds, vibrato)];
        float angle = chance.NextSingle() * MathF.Tau;
        for (int i = 1; i < way.Length - 1; i++)
        {
            float left = fades ? 1f - (i - 1f) / (way.Length - 2) : 1f;
            way[i] = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * strength * left;
            angle += MathF.PI + (chance.NextSingle() - 0.5f) * MathF.PI;        // roughly to the other side
        }
        return way;
    }

    private static int Stops(float seconds, int vibrato) => Math.Max(1, (int)(seconds * vibrato)) + 2;
}
