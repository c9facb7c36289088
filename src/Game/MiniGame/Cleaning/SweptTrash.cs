using System.Collections;
using System.Numerics;

namespace Game.MiniGame;

/// <summary>
/// The animation of a swept piece. Its reward is counted at once and the piece is gone from the floor; what is seen stays there until the broom comes, and then
/// flies into the bucket.
/// </summary>
public sealed class SweptTrash : Component
{
    private const int InFront = 2000;
    private const float EndScale = 0.4f;
    private const float HeadHeight = 60f;
    private const float HeadSeconds = 0.25f;
    private const float SlideSeconds = 0.3f;

    /// <summary>One in this many sheets of paper lands on her head.</summary>
    private const int HeadChance = 12;

    /// <summary>Seconds and height of the flight, by kind. She watches a letter fly, and catches it.</summary>
    private static readonly (float Seconds, float Height)[] Flights = [(0.32f, 110f), (0.89f, 420f), (0.5f, 90f)];

    private int _kind;
    private bool _isFlying;

    /// <summary>Appears in place of a piece of dirt.</summary>
    public void TakeOver(TrashObject piece)
    {
        _kind = TrashKind.Of(piece.Node.Name);
        WorldSprite picture = Get<WorldSprite>()!;
        picture.Sprite = piece._SpriteRenderer.Sprite;
        picture.Order = piece.Node.Get<SortingGroup>()!.Order;
        Node.LocalPosition = piece.Node.LocalPosition;
    }

    /// <param name="timeScale">Her speed, relative to the usual one.</param>
    public void Fly(SpineTapJob_CharacterBase sweeper, float timeScale)
    {
        _isFlying = true;
        Run(FlyInto(sweeper, timeScale));
    }

    /// <summary>Removes the piece when the broom does not come any more.</summary>
    public void Leave()
    {
        if (!_isFlying)
            Node.Destroy();
    }

    /// <summary>While hidden, its animation would stop and never finish, so it is removed.</summary>
    protected override void OnDisabled() => Node.Destroy();

    private IEnumerator FlyInto(SpineTapJob_CharacterBase sweeper, float timeScale)
    {
        Get<WorldSprite>()!.Order = InFront;
        (float seconds, float height) = Flights[_kind];
        float turn = World.Current.Chance.Next(2) == 0 ? 360f : -360f;
        if (_kind == TrashKind.Paper && sweeper.HeadBone != "" && World.Current.Chance.Next(HeadChance) == 0)
        {
            yield return Arc(() => sweeper.PlaceOf(sweeper.HeadBone) + new Vector2(0f, HeadHeight), seconds / timeScale, height, turn, 0.8f);
            for (float rested = 0f; rested < HeadSeconds / timeScale; rested += Clock.Delta)
            {
                Node.WorldPosition = sweeper.PlaceOf(sweeper.HeadBone) + new Vector2(0f, HeadHeight);
                yield return null;
            }
            (seconds, height, turn) = (SlideSeconds, 20f, 0f);
        }
        yield return Arc(() => sweeper.PlaceOf(sweeper.BucketBone), seconds / timeScale, height, turn, EndScale);
        Node.Destroy();
    }

    private IEnumerator Arc(Func<Vector2> goal, float seconds, float height, float turn, float endScale)
    {
        Vector2 start = Node.WorldPosition;
        Vector2 scale = Node.Scale;
        for (float time = 0f; time < seconds; time += Clock.Delta)
        {
            float share = time / seconds;
            Node.WorldPosition = Vector2.Lerp(start, goal(), share) + new Vector2(0f, 4f * height * share * (1f - share));
            Node.Rotation = turn * share;
            Node.Scale = Vector2.Lerp(scale, new Vector2(endScale), share);
            yield return null;
        }
        Node.WorldPosition = goal();
        Node.Scale = new Vector2(endScale);
        Node.Rotation = 0f;
    }
}
