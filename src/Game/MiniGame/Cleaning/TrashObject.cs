using System.Numerics;

namespace Game.MiniGame;

/// <summary>A piece of dirt on the floor. The player takes it by a tap, or by moving a finger across it.</summary>
public sealed class TrashObject : Component, IPointerEnter, IPointerClick
{
    private const float HiddenSeconds = 0.5f;

    // Perspective: the scale at the centre of the screen, and how much it grows with each unit further down
    private const float MiddleScale = 0.84f;
    private const float Perspective = 0.0005f;

    // Set by the template
    public WorldSprite _SpriteRenderer = null!;
    public WorldSprite _SpriteRenderer_Shadow = null!;
    public TapArea _TrashCollider = null!;
    public Puff _ParticleRenderer = null!;

    /// <summary>Added to its height on the floor for sorting.</summary>
    public float Padding;

    private (Layer Layer, SortingLayer? SortingLayer, int? Order)? _usual;

    private event Action? Touched;

    /// <summary>True if it can be taken. A piece in the queue is marked.</summary>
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

    /// <summary>Puts it on the floor, with a random drawing of its kind.</summary>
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

    /// <summary>Moves it in front of others, for example when a lesson points at it.</summary>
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

    /// <summary>A press raises both events, and one of them is enough.</summary>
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
