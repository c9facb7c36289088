namespace Game.Ui;

/// <summary>For a button that fills the screen and continues at a tap anywhere: Space, Enter and the wheel press it, too.</summary>
public sealed class ReadsOn : Component, IWheel
{
    /// <summary>Raised when the wheel is turned up.</summary>
    public event Action? Back;

    /// <summary>One turn of the wheel counts as one step, however far and long it goes.</summary>
    public void OnWheel(float turns, bool isNew)
    {
        if (!isNew)
            return;
        if (turns > 0f)
            Back?.Invoke();
        else
            Press();
    }

    protected override void OnUpdate(float delta)
    {
        if (Taps.Enabled && (Input.KeyDown("Space") || Input.KeyDown("Enter")) && Input.At(Node.WorldPosition) == Node)
            Press();
    }

    private void Press() => Get<Button>()!.OnPointerClick(new Pointer(0));
}
