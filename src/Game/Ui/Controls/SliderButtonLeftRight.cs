namespace Game.Ui;

/// <summary>Two buttons that move a slider by one step.</summary>
public sealed class SliderButtonLeftRight : Component
{
    // Set by the scene file
    public Button ButtonLeft = null!;
    public Button ButtonRight = null!;
    public Slider mSlider = null!;

    protected override void OnStart()
    {
        ButtonLeft.Clicked += () => mSlider.Value--;
        ButtonRight.Clicked += () => mSlider.Value++;
    }
}
