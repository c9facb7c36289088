namespace Engine;

/// <summary>A switch that each click flips; a double click counts as one. It shows <see cref="OnMark"/> when on, and <see cref="OffMark"/> when off.</summary>
public class Toggle : Button
{
    private bool _isOn;
    private ToggleGroup? _toggleGroup;

    public Node? OnMark { get; set; }

    public Node? OffMark { get; set; }

    /// <summary>Raised with the new state, but not for the one that content has set.</summary>
    public event Action<bool>? Changed;

    /// <summary>Of the toggles of a group one is on.</summary>
    public ToggleGroup? ToggleGroup
    {
        get => _toggleGroup;
        set
        {
            _toggleGroup?.Leave(this);
            _toggleGroup = value;
            if (IsCreated)
                value?.Join(this);
        }
    }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            SetWithoutNotice(value);
            if (IsCreated)
                Changed?.Invoke(value);
        }
    }

    public void SetWithoutNotice(bool isOn)
    {
        _isOn = isOn;
        if (!IsCreated)
            return;
        ShowMarks();
        if (isOn)
            _toggleGroup?.TurnOffOthers(this);
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (Input.IsSecondClick)
            return;
        if (IsInteractable && !(IsOn && ToggleGroup is { AllowsNone: false }))
            IsOn = !IsOn;
        base.OnPointerClick(pointer);
    }

    protected override void OnCreated()
    {
        ShowMarks();
        _toggleGroup?.Join(this);
    }

    protected override void OnDestroyed() => _toggleGroup?.Leave(this);

    private void ShowMarks()
    {
        if (OnMark.Exists())
            OnMark.Active = _isOn;
        if (OffMark.Exists())
            OffMark.Active = !_isOn;
    }
}
