using System.Numerics;

namespace Game.Story;

/// <summary>A moth cut out of paper. It flies to where it is sent, and sits there slowly moving its wings.</summary>
public sealed class PaperMoth : Component
{
    private const float Reach = 70f;
    private const float QuickSeconds = 0.11f;
    private const float SlowSeconds = 1.6f;

    private readonly List<WorldSprite> _parts = [];
    private readonly Node[] _wings = new Node[2];
    private Vector2 _from;
    private Vector2 _to;
    private float _flightSeconds;
    private float _flown = 1f;
    private float _wingTime;

    public bool IsSitting => _flown >= _flightSeconds;

    public float Alpha
    {
        set
        {
            foreach (WorldSprite part in _parts)
                part.Alpha = value;
        }
    }

    public static PaperMoth In(Node view, SortingLayer layer, int order)
    {
        var node = new Node("Moth") { Parent = view };
        var moth = node.Add<PaperMoth>();
        moth.Add("moth_glow", node, layer, order);
        moth._wings[0] = moth.Add("moth_wing", node, layer, order);
        moth._wings[1] = moth.Add("moth_wing", node, layer, order);
        moth.Add("moth_body", node, layer, order);
        return moth;
    }

    public void FlyTo(Vector2 place, float seconds) => (_from, _to, _flightSeconds, _flown) = (Node.LocalPosition, place, seconds, 0f);

    public void SitAt(Vector2 place) => (Node.LocalPosition, _to, _flown) = (place, place, _flightSeconds);

    protected override void OnUpdate(float delta)
    {
        bool wasFlying = !IsSitting;
        if (wasFlying)
            Fly(delta);
        _wingTime += delta / (wasFlying ? QuickSeconds : SlowSeconds);
        float open = wasFlying ? 0.62f + 0.38f * MathF.Cos(_wingTime * MathF.Tau) : 0.86f + 0.14f * MathF.Cos(_wingTime * MathF.Tau);
        _wings[0].Scale = new Vector2(open, 1f);
        _wings[1].Scale = new Vector2(-open, 1f);
    }

    /// <summary>Flies in a curve, with some flutter.</summary>
    private void Fly(float delta)
    {
        _flown = MathF.Min(_flightSeconds, _flown + delta);
        float share = _flown / _flightSeconds;
        float eased = share * share * (3f - 2f * share);
        float away = MathF.Sin(share * MathF.PI);
        Vector2 flutter = new Vector2(MathF.Sin(share * 11f), 0.9f + 0.5f * MathF.Sin(share * 17f)) * (Reach * away);
        Node.LocalPosition = Vector2.Lerp(_from, _to, eased) + flutter;
        Node.Rotation = -14f + 20f * away * MathF.Sin(share * 9f);
    }

    private Node Add(string sprite, Node parent, SortingLayer layer, int order)
    {
        var node = new Node(sprite) { Parent = parent };
        WorldSprite picture = node.Add<WorldSprite>();
        (picture.Sprite, picture.SortingLayer, picture.Order) = (Assets.Sprite($"story/{sprite}"), layer, order);
        _parts.Add(picture);
        return node;
    }
}
