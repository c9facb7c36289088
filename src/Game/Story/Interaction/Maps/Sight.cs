using System.Numerics;

namespace Game.Story;

/// <summary>What lies in front of what in a place or a close look: a finger meets what the eye sees.</summary>
public sealed class Sight(Node view)
{
    /// <summary>Looked up when the view is complete.</summary>
    private WorldGraphic[]? _frontFirst;

    private WorldGraphic[] FrontFirst =>
        _frontFirst ??= [.. view.GetAllBelow<WorldGraphic>(includeHidden: true).Where(picture => picture is IOutlined { HasOutline: true }).OrderBy(picture => picture.Node.Get<BeforePeople>()?.Order ?? picture.Order).Reverse()];

    /// <summary>Whether somebody who taps this point means one of these pictures.</summary>
    public bool Meets(IReadOnlyCollection<WorldGraphic> thing, Vector2 point)
    {
        if (!thing.Any(part => part.IsLive && ((IOutlined)part).IsTouchedAt(point)))
            return false;
        foreach (WorldGraphic picture in FrontFirst)
        {
            if (picture.IsLive && thing.Contains(picture))
                return true;
            if (picture.IsLive && ((IOutlined)picture).HidesAt(point))
                return false;
        }
        return true;
    }
}
