using System.Collections;
using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>Squashes, hops, and rests a second: somebody wants his wages.</summary>
public sealed class Btn_Finish : ExtendedBehaviour
{
    private const float StepSeconds = 0.1f;
    private const float HopHeight = 10f;
    private const float RestSeconds = 1f;

    private Vector2 V3StartPos;

    protected override void OnEnabled()
    {
        V3StartPos = Node.AnchoredPosition;
        Run(PlayTween());
    }

    protected override void OnDisabled()
    {
        Node.AnchoredPosition = V3StartPos;
        Node.Scale = Vector2.One;
    }

    private IEnumerator PlayTween()
    {
        while (true)
        {
            yield return Node.ScaleTo(new Vector2(1f, 0.8f), StepSeconds);
            yield return Node.ScaleTo(Vector2.One, StepSeconds);
            yield return Node.MoveYTo(V3StartPos.Y + HopHeight, StepSeconds);
            yield return Node.MoveYTo(V3StartPos.Y, StepSeconds);
            yield return Waits.Seconds(RestSeconds);
        }
    }
}
