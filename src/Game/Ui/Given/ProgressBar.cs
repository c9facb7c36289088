// These members work, but the game itself does not call them.

namespace Game.Ui;

public sealed partial class ProgressBar
{
    /// <summary>Called with the value when the player releases the slider.</summary>
    public Action<float>? OnDragProcessBar { get; set; }

    [FromContent]
    public void SliderOnPointDown() => _isHeld = true;

    [FromContent]
    public void SliderOnPointUp()
    {
        _isHeld = false;
        OnDragProcessBar?.Invoke(_Slider!.Value);
    }
}
