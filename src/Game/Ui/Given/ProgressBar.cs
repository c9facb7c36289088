// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Ui;

public sealed partial class ProgressBar
{
    /// <summary>Learns where the player has let go of the slider.</summary>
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
