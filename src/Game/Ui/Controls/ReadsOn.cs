namespace Game.Ui;

/// <summary>On a button as large as the screen, where a tap anywhere leads on: so do Space, Enter and the wheel.</summary>
public sealed class ReadsOn : Component, IWheel
{
    private const float RestSeconds = 0.12f;

    private double _lastTurn;

    /// <summary>The wheel was turned up.</summary>
    public event Action? Back;

    /// <summary>However far it is turned at once, and however long it runs on: that is one step.</summary>
    public void OnWheel(float turns)
    {
        bool isNew = Clock.UnscaledTime - _lastTurn > RestSeconds;
        _lastTurn = Clock.UnscaledTime;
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
