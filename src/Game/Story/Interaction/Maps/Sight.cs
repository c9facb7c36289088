using System.Numerics;

namespace Game.Story;

/// <summary>Decides which thing is tapped where pictures overlap in a place or a close-up: the one that is visible there.</summary>
public sealed class Sight(Node view)
{
    /// <summary>Just inside the middle of each side, as shares of the size.</summary>
    private static readonly Vector2[] Sides = [new(-0.45f, 0f), new(0.45f, 0f), new(0f, -0.45f), new(0f, 0.45f)];

    /// <summary>Created on first use, when the view is complete.</summary>
    private WorldGraphic[]? _frontFirst;

    private WorldGraphic[] FrontFirst =>
        _frontFirst ??= [.. view.GetAllBelow<WorldGraphic>(includeHidden: true).Where(picture => picture is IHitTestable { HasHitMask: true }).OrderBy(picture => picture.Node.Get<BeforePeople>()?.Order ?? picture.Order).Reverse()];

    /// <summary>The pictures that can be tapped.</summary>
    private Node[]? _things;

    private Node[] Things => _things ??= [.. view.GetAllBelow<TmxObjectGroupController>(includeHidden: true).Select(thing => thing.Seen).OfType<Node>()];

    /// <summary>Whether a tap at this point is meant for one of these pictures. Pictures that merely lie on them do not hide them.</summary>
    public bool Meets(IReadOnlyCollection<WorldGraphic> thing, Vector2 point)
    {
        if (!thing.Any(part => part.IsLive && ((IHitTestable)part).IsTouchedAt(point)))
            return false;
        foreach (WorldGraphic picture in FrontFirst)
        {
            if (picture.IsLive && thing.Contains(picture))
                return true;
            if (picture.IsLive && ((IHitTestable)picture).HidesAt(point) && !LiesOn(thing, picture))
                return false;
        }
        return true;
    }

    /// <summary>
    /// Whether a picture merely lies on a thing: a flame, a label or a light that is nothing to tap itself, and extends beyond the thing on no side.
    /// </summary>
    public bool LiesOn(IReadOnlyCollection<WorldGraphic> thing, WorldGraphic picture)
    {
        if (picture is not WorldSprite { Sprite: { } sprite } || Array.Exists(Things, picture.Node.IsInside))
            return false;
        Rect box = sprite.PixelsIn(((WorldSprite)picture).Box);
        return Array.TrueForAll(Sides, side =>
        {
            Vector2 point = Vector2.Transform(box.Center + box.Size * side, picture.Node.ToWorld);
            return thing.Any(part => part.IsLive && ((IHitTestable)part).IsTouchedAt(point));
        });
    }
}
