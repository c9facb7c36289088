namespace Engine;

/// <summary>Sets sizes and positions of nodes, once per frame after everything has moved, from the outside in.</summary>
public abstract class Arranger : Component
{
    /// <summary>Place in the order of the layout step.</summary>
    internal int Depth { get; private set; }

    protected internal abstract void Arrange();

    protected override void OnEnabled() => Node.World.Layouts.Add(this);

    protected override void OnDisabled() => Node.World.Layouts.Remove(this);

    internal void FindDepth()
    {
        Depth = this is SizeFitter ? 0 : 1;                 // on one node the size comes first
        for (Node? node = Node; node is not null; node = node.Parent)
            Depth += 2;
    }
}
