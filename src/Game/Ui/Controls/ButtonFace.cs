namespace Game.Ui;

/// <summary>
/// Gives a button the look of its state: lit, pressed, or grey when it cannot be used. Beside the picture "ui/button" these are
/// "ui/button_pressed" and "ui/button_grey", as far as they exist.
/// </summary>
public sealed class ButtonFace : Component, IPointerDown, IPointerUp, IPointerLeave
{
    private const float GreyLabelAlpha = 0.65f;

    /// <summary>Null: the picture that the button has when it is created.</summary>
    public Sprite? Lit;

    /// <summary>Only needed if the picture's name does not follow from that of <see cref="Lit"/>.</summary>
    public Sprite? Pressed;
    public Sprite? Greyed;
    public Graphic? Label;

    private bool _isPressed;
    private bool _isGrey;

    public bool IsGrey
    {
        get => _isGrey;
        set
        {
            _isGrey = value;
            Show();
        }
    }

    /// <summary>Switches to the look of another button: this picture, and the others that belong to it.</summary>
    public void Wear(Sprite lit)
    {
        Lit = lit;
        Pressed = Beside(lit, "pressed");
        Greyed = Beside(lit, "grey");
        Show();
    }

    public void OnPointerDown(Pointer pointer) => Press(true);

    public void OnPointerUp(Pointer pointer) => Press(false);

    public void OnPointerLeave(Pointer pointer) => Press(false);

    protected override void OnCreated()
    {
        Lit ??= Get<Image>()?.Sprite;
        if (Lit is null)
            return;
        Pressed ??= Beside(Lit, "pressed");
        Greyed ??= Beside(Lit, "grey");
        Show();
    }

    protected override void OnDisabled() => Press(false);

    private static Sprite? Beside(Sprite lit, string state) => Assets.FindSprite($"{lit.Name}_{state}");

    private void Press(bool isPressed)
    {
        _isPressed = isPressed && Get<Button>() is not { IsInteractable: false };
        Show();
    }

    private void Show()
    {
        if (Lit is null || Get<Image>() is not { } image)
            return;
        image.Sprite = (_isGrey ? Greyed : _isPressed ? Pressed : null) ?? Lit;
        if (!Label.Exists())
            return;
        Label.Grey = _isGrey ? 1f : 0f;
        Label.Alpha = _isGrey ? GreyLabelAlpha : 1f;
    }
}
