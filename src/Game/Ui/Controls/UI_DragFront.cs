namespace Game.Ui;

/// <summary>Draws its node in front of its siblings while it is pressed.</summary>
public sealed class UI_DragFront : Component, IPointerDown, IPointerUp
{
    /// <summary>If true, it returns to its old place among them when it is released.</summary>
    public bool isRestoreIndex;

    private int _place;

    [FromContent]
    public void ToFront() => Node.Index = int.MaxValue;

    public void OnPointerDown(Pointer pointer)
    {
        _place = Node.Index;
        ToFront();
    }

    public void OnPointerUp(Pointer pointer)
    {
        if (isRestoreIndex)
            Node.Index = _place;
    }
}
