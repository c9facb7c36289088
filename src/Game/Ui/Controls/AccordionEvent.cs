namespace Game.Ui;

/// <summary>For a toggle that folds a section open and shut: changes the picture, plays a sound, and notifies others.</summary>
public sealed class AccordionEvent : Component
{
    public Toggle _AccordionElement = null!;        // set by the scene file
    public Sprite? TargetON;
    public Sprite? TargetOFF;
    public Image? TargetImage;
    public bool SetNativeSize = true;

    public event Action<bool>? AddCustomEvent;

    protected override void OnStart() => _AccordionElement.Changed += ValueChanged;

    private void ValueChanged(bool isOpen)
    {
        if (TargetImage is not null)
        {
            TargetImage.Sprite = isOpen ? TargetON : TargetOFF;
            if (SetNativeSize)
                TargetImage.FitNative();
        }
        AddCustomEvent?.Invoke(isOpen);
        AudioManager.PlaySound("button");
    }
}
