namespace Engine;

/// <summary>A switch with two positions: on, it shows <see cref="OnMark"/>; off, <see cref="OffMark"/>.</summary>
public class Toggle : Button
{
    private bool _isOn;

    public Node? OnMark { get; set; }

    public Node? OffMark { get; set; }

    /// <summary>Told with the new position.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            ShowMarks();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Sets the position without telling anybody.</summary>
    public void SetWithoutNotice(bool isOn)
    {
        _isOn = isOn;
        ShowMarks();
    }

    public override void OnPointerClick(Pointer pointer)
    {
        if (pointer.Id == 0 && IsInteractable)
            IsOn = !IsOn;
        base.OnPointerClick(pointer);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowMarks();
    }

    private void ShowMarks()
    {
        if (OnMark.Exists())
            OnMark.Active = _isOn;
        if (OffMark.Exists())
            OffMark.Active = !_isOn;
    }
}
