using System.Globalization;

namespace Engine;

/// <summary>A line of text that the player can edit. A tap gives it the focus; Enter or a tap elsewhere takes it away.</summary>
public sealed class TextField : Component, IPointerClick
{
    private const float BlinkSeconds = 0.5f;

    private string _value = "";
    private double _since;
    private bool _isCaretShown;

    /// <summary>Shows the text.</summary>
    public Text? Letters { get; set; }

    /// <summary>Shown while the field is empty and has no focus.</summary>
    public Node? Hint { get; set; }

    public int Most { get; set; } = 100;

    public event Action<string>? Changed;

    /// <summary>Raised when it loses the focus, except when it is hidden.</summary>
    public event Action<string>? Finished;

    /// <summary>Raised after that if the player has pressed Enter.</summary>
    public event Action<string>? Entered;

    /// <summary>It has the keyboard focus.</summary>
    public bool IsFocused => Input.FocusedField == this;

    public string Written
    {
        get => _value;
        set
        {
            _value = value.Length > Most ? value[..(char.IsLowSurrogate(value[Most]) ? Most - 1 : Most)] : value;
            Show();
        }
    }

    public void OnPointerClick(Pointer pointer) => Focus();

    [FromContent]
    public void Focus()
    {
        if (!IsFocused)
            Input.FocusedField?.EndEdit();
        Input.FocusedField = this;
        _since = Clock.UnscaledTime;
        Show();
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled() => Unfocus();

    protected override void OnUpdate(float delta)
    {
        if (!IsFocused)
            return;
        if (Input.Typed != "")
            Write(Input.Typed);
        if (Input.Typed.Contains(Input.LineEnd))
        {
            EndEdit();
            Entered?.Invoke(_value);
        }
        else if (Input.Touch is { } touch && Input.At(touch)?.IsInside(Node) != true)
        {
            EndEdit();
        }
        else if (_isCaretShown != IsCaretVisible())
        {
            Show();
        }
    }

    private void Write(string typed)
    {
        string before = _value;
        foreach (char letter in typed)
        {
            if (letter != Input.LineEnd)
                Written = letter != '\b' ? _value + letter : WithoutLast(_value);
        }
        _since = Clock.UnscaledTime;
        if (_value != before)
            Changed?.Invoke(_value);
    }

    /// <summary>What is seen as one letter may be several characters.</summary>
    private static string WithoutLast(string text) =>
        StringInfo.ParseCombiningCharacters(text) is [.., var last] ? text[..last] : "";

    private void EndEdit()
    {
        Unfocus();
        Show();
        Finished?.Invoke(_value);
    }

    private void Unfocus()
    {
        if (IsFocused)
            Input.FocusedField = null;
    }

    private bool IsCaretVisible() => IsFocused && (Clock.UnscaledTime - _since) % (2 * BlinkSeconds) < BlinkSeconds;

    /// <summary>The caret keeps its space while it is invisible, so nothing moves when it blinks.</summary>
    private void Show()
    {
        if (Hint.Exists())
            Hint.Active = _value == "" && !IsFocused;
        if (!Letters.Exists())
            return;
        _isCaretShown = IsCaretVisible();
        string plain = _value.Replace("<", "<\u200B", StringComparison.Ordinal);        // it starts no tag
        Letters.Value = !IsFocused ? plain : _isCaretShown ? $"{plain}|" : $"{plain}<color=#00000000>|</color>";
    }
}
