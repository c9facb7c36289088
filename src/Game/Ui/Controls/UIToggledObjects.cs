using Game.Framework;

namespace Game.Ui;

/// <summary>Turns a toggle into a tab: its objects are visible while it is on, and it cannot be tapped again until another tab is selected.</summary>
public sealed class UIToggledObjects : WaitBehaviour
{
    private const float FadeSeconds = 0.25f;

    public ObjectTransition _Transition;
    public List<Node> activate = [];
    public List<Node> deactivate = [];

    /// <summary>Used instead of both lists if there is only one object.</summary>
    public Node? target;

    /// <summary>If true, the target is visible while the toggle is off.</summary>
    public bool inverse;

    /// <summary>Null: the toggle's own group.</summary>
    public ToggleGroup? ToggleGroup;

    /// <summary>False: the toggle joins its group only when <see cref="ActiveToggleGroup"/> is called.</summary>
    public bool AutoActiveToggleGroup = true;

    private readonly Dictionary<Node, Tween> _fades = [];
    private Toggle _toggle = null!;

    public enum ObjectTransition
    {
        None = 0,
        Fade = 1,
    }

    /// <summary>Raised for each object that starts to fade in or out; never without <see cref="ObjectTransition.Fade"/>.</summary>
    public event Action<bool>? OnValueChanged;

    /// <summary>Adds the toggle to the group of tabs, only one of which can be on.</summary>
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
            before.Kill();                              // otherwise it would hide what has just reappeared
        _fades[node] = node.FadeTo(state ? 1f : 0f, FadeSeconds).OnDone(() => node.Active = state);
    }
}
