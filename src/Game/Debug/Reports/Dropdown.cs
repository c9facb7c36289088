namespace Game.Debug;

/// <summary>A choice between a few words; each tap selects the next one.</summary>
public sealed class Dropdown : Component, IPointerClick
{
    // Set by the template
    public List<string> Options = [];
    public Text Label = null!;

    public event Action<int>? Changed;

    public int Value
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            Show();
        }
    }

    public string Shown => Options.Count > 0 ? Options[Value] : "";

    public void OnPointerClick(Pointer pointer)
    {
        Value = Value + 1 < Options.Count ? Value + 1 : 0;
        Changed?.Invoke(Value);
    }

    protected override void OnCreated() => Show();

    private void Show() => Label.Value = Shown;
}
