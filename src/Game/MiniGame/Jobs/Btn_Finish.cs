using System.Collections;
using System.Numerics;
using Game.App;

namespace Game.MiniGame;

/// <summary>Makes the button of a finished job hop until it is paid.</summary>
public sealed class Btn_Finish : ExtendedBehaviour
{
    private const float StepSeconds = 0.1f;
    private const float HopHeight = 10f;
    private const float RestSeconds = 1f;

    private Vector2 _home;

    protected override void OnEnabled()
    {
        _home = Node.AnchoredPosition;
        Run(PlayTween());
    }

    protected override void OnDisabled()
    {
        Node.AnchoredPosition = _home;
        Node.Scale = Vector2.One;
    }

    private IEnumerator PlayTween()
    {
        while (true)
        {
            yield return Node.ScaleTo(new Vector2(1f, 0.8f), StepSeconds);
            yield return Node.ScaleTo(Vector2.One, StepSeconds);
            yield return Node.MoveYTo(_home.Y + HopHeight, StepSeconds);
            yield return Node.MoveYTo(_home.Y, StepSeconds);
            yield return Waits.Seconds(RestSeconds);
        }
    }
}
