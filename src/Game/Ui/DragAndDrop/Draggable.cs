using System.Numerics;

namespace Game.Ui;

/// <summary>Lets the player drag its node. A <see cref="Dropable"/> beside it decides where it can be dropped.</summary>
public sealed class Draggable : Component, IPointerDown, IPointerUp, IDrag
{
    // The limits within which the finger can drag it, in world coordinates
    public bool isBounding;
    public float max_X = 700f;
    public float min_X = -770f;
    public float max_Y = 500f;
    public float min_Y = -250f;

    private Vector2 _fromFinger;

    public enum DragState
    {
        Idle = 0,
        Dragging = 1,
    }

    public Action<Draggable>? OnDragStart { get; set; }

    public Action<Draggable>? OnDragStop { get; set; }

    public DragState state { get; private set; }

    /// <summary>Where it goes back to if it is dropped in a wrong place: its position at the start, until <see cref="SetOriginalPos"/> changes that.</summary>
    public Vector2 OriginalPos { get; private set; }

    /// <summary>It follows the finger without any threshold.</summary>
    float IDrag.DragThreshold => 0f;

    public void SetOriginalPos(Vector2 position) => OriginalPos = position;

    public void OnPointerDown(Pointer pointer)
    {
        if (state == DragState.Dragging)
            return;
        _fromFinger = Node.WorldPosition - PlaceOf(pointer);
        state = DragState.Dragging;
        OnDragStart?.Invoke(this);
    }

    public void OnDragBegin(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer)
    {
        if (state != DragState.Dragging)
            return;
        Vector2 finger = PlaceOf(pointer);
        if (isBounding)
            finger = Vector2.Clamp(finger, new Vector2(min_X, min_Y), new Vector2(max_X, max_Y));
        Node.WorldPosition = finger + _fromFinger;
    }

    public void OnDragEnd(Pointer pointer)
    {
    }

    public void OnPointerUp(Pointer pointer)
    {
        if (state != DragState.Dragging)
            return;
        state = DragState.Idle;
        OnDragStop?.Invoke(this);
    }

    protected override void OnStart() => OriginalPos = Node.WorldPosition;

    /// <summary>If it is hidden while being dragged, it stays where it is.</summary>
    protected override void OnDisabled() => state = DragState.Idle;

    /// <summary>The pointer's position in world coordinates. Outside of canvases, nodes are seen through a camera, so it must be converted.</summary>
    private Vector2 PlaceOf(Pointer pointer) =>
        Node.GetAbove<Canvas>() is null && Tree.All<Camera>().Find(camera => camera.Picture == ScreenPicture.Main) is { } camera
            ? camera.ToWorld(pointer.Position)
            : pointer.Position;
}
