using System.Numerics;

namespace Game.MiniGame;

/// <summary>A piece of dirt on the floor. A finger takes it by a tap, or by sweeping over it.</summary>
public sealed class TrashObject : Component, IPointerEnter, IPointerClick
{
    private const float HiddenSeconds = 0.5f;

    // What lies nearer is larger: the scale at the screen's middle, and how much it grows with each unit below
    private const float MiddleScale = 0.84f;
    private const float Perspective = 0.0005f;

    // Set by the template
    public WorldSprite _SpriteRenderer = null!;
    public WorldSprite _SpriteRenderer_Shadow = null!;
    public TapArea _TrashCollider = null!;
    public Puff _ParticleRenderer = null!;

    /// <summary>Added to its height on the floor, which says who stands in front of it.</summary>
    public float Padding;

    private (Layer Layer, SortingLayer? SortingLayer, int? Order)? _usual;

    private event Action? Touched;

    /// <summary>It can be taken. One that waits for its turn is marked.</summary>
    public bool isTrashTap
    {
        get => _TrashCollider.Enabled;
        set
        {
            _TrashCollider.Enabled = value;
            EnableTrashEffect(!value);
        }
    }

    public void EnableTrashEffect(bool enable) => Node.Part("trash_Effect").Active = enable;

    public void AddEventTrigger(Action entry) => Touched += entry;

    /// <summary>Lays it down, as one of the drawings of its kind.</summary>
    /// <param name="sprite">The first drawing, which also names the piece.</param>
    public void TrashSetting(Sprite sprite, Vector2 localPosition, bool isShowSmog)
    {
        int drawing = 1 + World.Current.Chance.Next(TrashKind.Drawings);
        _SpriteRenderer.Sprite = drawing == 1 ? sprite : Assets.Sprite($"{sprite.Name}_{drawing}");
        Node.Name = sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..];
        Node.LocalPosition = localPosition;
        Node.Scale = new Vector2(MiddleScale - localPosition.Y * Perspective);
        Node.Get<SortingGroup>()!.Order = -(int)(Padding + localPosition.Y + _SpriteRenderer.Box.Height / 2f);
        _ParticleRenderer.Node.Active = isShowSmog;
        ShowPicture(false);
        Tween.Call(_SpriteRenderer_Shadow.Node, HiddenSeconds, () => ShowPicture(true));
    }

    /// <summary>Lifts it out of its place among the others, as when a lesson points at it.</summary>
    public void SetSortingOrder(SortingLayer sortingLayer, int sortingOrder, Layer layer)
    {
        SortingGroup group = Node.Get<SortingGroup>()!;
        _usual ??= (Node.Layer, group.SortingLayer, group.Order);
        Place(layer, sortingLayer, sortingOrder);
    }

    public void ResetSetSortingOrder()
    {
        if (_usual is not var (layer, sortingLayer, order))
            return;
        _usual = null;
        Place(layer, sortingLayer, order);
    }

    void IPointerEnter.OnPointerEnter(Pointer pointer) => Touch();

    void IPointerClick.OnPointerClick(Pointer pointer) => Touch();

    /// <summary>A press is both, and one of them is enough.</summary>
    private void Touch()
    {
        if (isTrashTap)
            Touched?.Invoke();
    }

    private void ShowPicture(bool isShown)
    {
        _SpriteRenderer.Enabled = isShown;
        _SpriteRenderer_Shadow.Enabled = isShown;
        Node.Part("trash_glow").Active = isShown && TrashKind.Of(Node.Name) == TrashKind.Gold;
    }

    private void Place(Layer layer, SortingLayer? sortingLayer, int? order)
    {
        Node.Layer = layer;
        foreach (Node child in Node.Children)
            child.Layer = layer;
        SortingGroup group = Node.Get<SortingGroup>()!;
        (group.SortingLayer, group.Order) = (sortingLayer, order);
    }
}
