using System.Numerics;
using Game.Ui;

namespace Game.App;

/// <summary>Small pictures that burst out of a position, scatter, and fly to a counter one after another.</summary>
public abstract class RewardFlight : ExtendedBehaviour<SceneBaseManager>
{
    private const float GapGrowth = 1.2f;
    private const float ShrinkSeconds = 0.5f;
    private const float ScatterWidth = 120f;
    private const float SparkleSeconds = 0.3f;

    /// <summary>
    /// The minimum time between sparks: when two hundred pieces land within a second, single sparks are invisible, and all their sounds together would be far
    /// too loud.
    /// </summary>
    private const float SparkleGap = 0.05f;

    private static readonly Vector2 Shrunk = new(0.7f);

    /// <summary>The easing of their size and flight; set by the template.</summary>
    public Curve animCurve = null!;

    private double _sparkledAt = double.NegativeInfinity;

    /// <summary>Each piece waits longer than the one before. With fever all intervals are equal.</summary>
    protected void Burst(Template template, int count, Vector2 start, float step, bool isFever, Action<Node> leave)
    {
        float wait = step;
        for (int i = 0; i < count; i++)
        {
            Node piece = Launch(template, start);
            wait = (isFever ? wait : wait * GapGrowth) + step;
            Scatter(piece, wait);
            Tween.Call(piece, wait, () =>
            {
                piece.ScaleTo(Shrunk, ShrinkSeconds).Ease(animCurve);
                leave(piece);
            });
        }
    }

    protected static void Scatter(Node piece, float seconds)
    {
        Vector2 place = piece.AnchoredPosition;
        piece.MoveXTo(place.X + ScatterWay(), seconds, Ease.InOutCubic);
        piece.MoveYTo(place.Y + ScatterWay(), seconds, Ease.InOutCubic);
    }

    protected Tween Fly(Node piece, Vector2 end, float seconds) =>
        Tween.To(piece, () => piece.WorldPosition, value => piece.WorldPosition = value, end, seconds).Ease(animCurve).OnDone(() => Land(piece));

    /// <summary>Removes all pieces that are still flying.</summary>
    protected void Clear()
    {
        foreach (Node piece in Node.Children)
            piece.Destroy();
    }

    private static float ScatterWay() => (World.Current.Chance.NextSingle() * 2f - 1f) * ScatterWidth;

    private void Land(Node piece)
    {
        if (Clock.Time - _sparkledAt >= SparkleGap)
        {
            _sparkledAt = Clock.Time;
            AudioExtentions.Play("ui/coinget");
            piece.Part("Particle").Active = true;
        }
        Tween.Call(piece, SparkleSeconds, piece.Destroy);
    }

    private Node Launch(Template template, Vector2 start)
    {
        Node piece = template.Create(Node, made =>
        {
            made.Name = made.Name.Replace(Copies.NameEnding, "", StringComparison.Ordinal);
            made.Layer = Node.Layer;
            foreach (Node child in made.Children)
                child.Layer = Node.Layer;
        });
        piece.WorldPosition = start;
        return piece;
    }
}
