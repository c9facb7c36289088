using Game.Framework;

namespace Game.Ui;

/// <summary>Makes a toggle a tab: what belongs to it is shown while it is on, and it cannot be tapped again until another tab is chosen.</summary>
public sealed class UIToggledObjects : WaitBehaviour
{
    private const float FadeSeconds = 0.25f;

    public ObjectTransition _Transition;
    public List<Node> activate = [];
    public List<Node> deactivate = [];

    /// <summary>Instead of both lists, when there is only one thing.</summary>
    public Node? target;

    /// <summary>It is shown while the toggle is off.</summary>
    public bool inverse;

    /// <summary>Null: the toggle's own.</summary>
    public ToggleGroup? ToggleGroup;

    /// <summary>False: only once <see cref="ActiveToggleGroup"/> is called.</summary>
    public bool AutoActiveToggleGroup = true;

    private readonly Dictionary<Node, Tween> _fades = [];
    private Toggle _toggle = null!;

    public enum ObjectTransition
    {
        None = 0,
        Fade = 1,
    }

    /// <summary>Raised for each object that starts to appear or disappear.</summary>
    public event Action<bool>? OnValueChanged;

    /// <summary>Adds the toggle to the group of tabs, of which one is open.</summary>
    public void ActiveToggleGroup() => _toggle.ToggleGroup = ToggleGroup ?? _toggle.ToggleGroup;

    protected override void OnStart()
    {
        if (target is not null && activate.Count + deactivate.Count == 0)
            (inverse ? deactivate : activate).Add(target);
        _toggle = Get<Toggle>()!;
        OnToggleValueChanged(_toggle.IsOn);
        _toggle.Changed += OnToggleValueChanged;
        if (AutoActiveToggleGroup)
            ActiveToggleGroup();
    }

    private void OnToggleValueChanged(bool value)
    {
        _toggle.Interactable = !value;
        if (!Enabled)
            return;
        Wait(FadeSeconds, () => MainEventSystem.SetTaps(true));
        foreach (Node node in activate)
            Set(node, value);
        foreach (Node node in deactivate)
            Set(node, !value);
    }

    private void Set(Node node, bool state)
    {
        if (!node.Exists())
            return;
        if (_Transition == ObjectTransition.None)
        {
            node.Active = state;
            return;
        }
        if (state)
            node.Active = true;
        OnValueChanged?.Invoke(state);
        if (_fades.TryGetValue(node, out Tween? before))
            before.Kill();                              // it would hide what has come back
        _fades[node] = node.FadeTo(state ? 1f : 0f, FadeSeconds).OnDone(() => node.Active = state);
    }
}
