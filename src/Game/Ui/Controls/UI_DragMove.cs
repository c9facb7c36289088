namespace Game.Ui;

/// <summary>Lets the player drag its node. Meanwhile, what lies behind the node receives the pointer.</summary>
public sealed class UI_DragMove : Component, IDrag
{
    public void OnDragBegin(Pointer pointer) => CatchTaps(false);

    public void OnDrag(Pointer pointer) => Node.WorldPosition += pointer.Delta;

    public void OnDragEnd(Pointer pointer) => CatchTaps(true);

    private void CatchTaps(bool catches) => Get<Graphic>()?.CatchesTaps = catches;
}
