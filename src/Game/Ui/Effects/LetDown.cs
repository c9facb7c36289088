using System.Numerics;

namespace Game.Ui;

/// <summary>Slides its node down to its position when it is first shown.</summary>
public sealed class LetDown : Component
{
    public float Way = 700f;
    public float Seconds = 0.25f;

    protected override void OnStart()
    {
        Vector2 place = Node.AnchoredPosition;
        Node.AnchoredPosition += new Vector2(0f, Way);
        Node.MoveTo(place, Seconds, Ease.OutQuad);
    }
}
