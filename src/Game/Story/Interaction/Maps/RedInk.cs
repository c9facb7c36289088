using System.Numerics;
using Game.Framework.Util;

namespace Game.Story;

/// <summary>
/// Red print on a paper that the player carries about. It moves with the paper, and is visible only in white light. The layer's property is "paper@light", the
/// names of the two pictures.
/// </summary>
public sealed class RedInk : Component
{
    private Node? _paper;
    private Vector2 _place;

    public void Init(Node map, string pictures)
    {
        string[] names = pictures.Split('@');
        _paper = map.FindChild(names[0]);
        if (names.Length < 2 || map.FindChild(names[1])?.Get<WorldSprite>() is not { Sprite: { } light } white)
            return;
        (white.Node.SizeDelta, white.Node.Pivot) = (light.Size, light.Pivot);       // a mask covers the rectangle of its node
        white.Alpha = 0f;
        SpriteMask mask = Node.Add<SpriteMask>();
        (mask.Sprite, mask.Frame) = (light, white.Node);
    }

    protected override void OnStart() => _place = Node.WorldPosition - (_paper?.WorldPosition ?? Vector2.Zero);

    protected override void OnLateUpdate(float delta)
    {
        if (!_paper.Exists())
            return;
        Node.WorldPosition = _paper.WorldPosition + _place;
        Get<WorldSprite>()!.Alpha = _paper.Active ? 1f : 0f;
    }
}
