using System.Numerics;

namespace Game.Story;

/// <summary>How a tappable area reacts when it is pressed.</summary>
public enum TmxButtonAnimation
{
    None = 0,
    Scale = 1,
    Blink = 2,
    Show = 3,
    Password = 4,
    Rotate = 5,
}

/// <summary>A tappable area in a map. Its picture reacts as soon as it is pressed; the tap counts on release.</summary>
public sealed class TiledButton : Component, IPointerDown, IPointerUp, IPointerLeave
{
    private const float PressedScale = 0.95f;
    private const float RestingScale = 1f;
    private const float ReactSeconds = 0.1f;

    public Action? OnTmxObjectClick;
    public TmxButtonAnimation _Type;

    /// <summary>The picture that reacts.</summary>
    public Node? _RefObject;

    private bool _isDown;
    private Vector2 _rest;
    private Vector2 _middle;

    /// <param name="layer">The layer to which it belongs.</param>
    /// <param name="group">If two areas overlap, the one with the higher number gets the tap.</param>
    /// <param name="shape">Returns whether a point can be tapped; null if the whole area can.</param>
    public void SetupTiledButton(TmxObject place, TmxUtility layer, int group, Func<Vector2, bool>? shape)
    {
        Node.Pivot = new Vector2(0f, 1f);
        Node.SizeDelta = place.Size;
        Node.LocalPosition = place.Corner * new Vector2(1f, -1f);
        Node.Depth = (layer.tmxType == TmxRootType.Background ? 200 : 50) - group;
        Node.Add<TapArea>(area => (area.SortingLayer, area.Order, area.Shape) = (layer.currentSortingLayerName, int.MaxValue, shape));
        if (_RefObject is null)
            return;
        _rest = _RefObject.LocalPosition;
        List<WorldGraphic> parts = _RefObject.Get<WorldSprite>() is null ? _RefObject.GetAllBelow<WorldGraphic>(includeHidden: true) : [];
        _middle = parts.Aggregate(Vector2.Zero, (sum, part) => sum + part.Node.LocalPosition) / Math.Max(1, parts.Count);
    }

    public void OnPointerDown(Pointer pointer) => React(isDown: true);

    public void OnPointerUp(Pointer pointer)
    {
        React(isDown: false);
        if (!pointer.IsCutOff && !pointer.IsDragging)
            OnTmxObjectClick?.Invoke();
    }

    public void OnPointerLeave(Pointer pointer) => React(isDown: false);

    protected override void OnDisabled() => React(isDown: false);

    private void React(bool isDown)
    {
        if (_isDown == isDown || !_RefObject.Exists())
            return;
        _isDown = isDown;
        if (_Type == TmxButtonAnimation.Blink && isDown)
            _RefObject.Get<TmxUtility>()?.show();
        else if (_Type == TmxButtonAnimation.Blink)
            _RefObject.Get<TmxUtility>()?.hide();
        else if (_Type == TmxButtonAnimation.Scale)
            Grow(_RefObject, isDown ? PressedScale : RestingScale);
    }

    /// <summary>Scales around the middle of what is visible, even if that is a group of pictures.</summary>
    private void Grow(Node thing, float to)
    {
        Tween.Kill(this);
        Tween.To(thing, () => thing.Scale.X, scale =>
        {
            thing.Scale = new Vector2(scale);
            if (_middle != Vector2.Zero)
                thing.LocalPosition = _rest + _middle * (1f - scale);
        }, to, ReactSeconds).Unscaled().Named(this);
    }
}
