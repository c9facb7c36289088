namespace Game.Ui;

/// <summary>For a button as large as the screen, where a tap anywhere goes on: Space, Enter and the wheel press it, too.</summary>
public sealed class ReadsOn : Component, IWheel
{
    /// <summary>The wheel was turned up.</summary>
    public event Action? Back;

    /// <summary>However far and long the wheel is turned in one go, it counts as one step.</summary>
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
