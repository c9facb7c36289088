using Game.App;

namespace Game.MiniGame;

/// <summary>Makes a word on the fever's board hop.</summary>
public sealed class FeverModeAnimText : ExtendedBehaviour<SceneBaseManager>
{
    private const float HopSeconds = 0.6f;
    private const float RestSeconds = 0.2f;

    /// <summary>Delay before the first hop, longer for each word, so that they hop one after another.</summary>
    public float fDalaySpan = 0.2f;

    /// <summary>How high it hops.</summary>
    public float Height = 39.7f;

    protected override void OnStart() => Wait(fDalaySpan, () =>
    {
        float rest = Node.AnchoredPosition.Y;
        new Sequence(Node).Interval(RestSeconds).Append(Node.MoveYTo(rest + Height, HopSeconds)).Append(Node.MoveYTo(rest, HopSeconds, Ease.InQuad))
            .Loops(Tween.Forever);
    });
}
