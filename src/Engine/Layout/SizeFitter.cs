using System.Numerics;

namespace Engine;

/// <summary>Makes its node as large as what is in it: the text, the picture, the row of children.</summary>
public sealed class SizeFitter : Arranger
{
    public bool Width { get; set; }

    public bool Height { get; set; } = true;

    protected internal override void Arrange()
    {
        float width = Layouts.WidthOf(Node);
        Node.Size = new Vector2(width, Layouts.HeightOf(Node, width));
    }
}
