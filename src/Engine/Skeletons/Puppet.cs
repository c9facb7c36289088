namespace Engine;

/// <summary>A paper figure with joints.</summary>
public sealed class Puppet : WorldGraphic
{
    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
