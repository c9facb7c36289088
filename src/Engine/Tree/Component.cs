using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>
/// What a node can do or show. <see cref="OnCreated"/> and <see cref="OnEnabled"/> are called while the node is being added to the tree, after all fields from
/// content are set; <see cref="OnStart"/> is called before the first frame, so the creator can still set callbacks. On and below a hidden node all three wait
/// until it is first shown.
/// </summary>
public abstract class Component
{
    private readonly List<Routine> _routines = [];
    private Node? _node;
    private bool _enabled = true;
    private Vector2 _lastSize = new(float.NaN);

    /// <summary>The node that carries this component.</summary>
    public Node Node => _node ?? throw new InvalidOperationException($"{GetType().Name} has no node yet.");

    /// <summary>Its own switch. It also rests while its node is hidden: see <see cref="IsLive"/>.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, shown, and part of the tree.</summary>
    public bool IsLive { get; private set; }

    internal bool IsCreated { get; private set; }

    internal bool IsStarted { get; private set; }

    internal bool IsGone { get; private set; }

    /// <summary>The per-frame calls for which it is listed.</summary>
    internal FrameCalls Listed { get; set; }

    public override string ToString() => _node is null ? GetType().Name : $"{GetType().Name} on {_node.Path}";

    /// <summary>Runs a routine up to its first wait now, and continues it in the frames that follow.</summary>
    public Routine Run(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (!IsLive)
        {
            routine.Stop();
            return routine;
        }
        _routines.Add(routine);
        Node.World.Add(routine);
        routine.Step();
        return routine;
    }

    public void StopRoutines()
    {
        if (_routines.Count == 0)
            return;
        Routine[] running = [.. _routines];
        _routines.Clear();
        for (int i = running.Length - 1; i >= 0; i--)
            running[i].Stop();
    }

    public T? Get<T>() where T : class => Node.Get<T>();

    public void Destroy() => Node.Remove(this);

    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnUpdate(float delta)
    {
    }

    protected virtual void OnLateUpdate(float delta)
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    protected virtual void OnParentChanged()
    {
    }

    /// <summary>The node's size has changed since the last frame. Called in the layout step.</summary>
    protected virtual void OnSizeChanged()
    {
    }

    /// <summary>The window's shape has changed. What was positioned by <see cref="Screen"/> has to be positioned again.</summary>
    protected virtual void OnScreenChanged()
    {
    }

    /// <summary>The window was minimised (true) or restored (false).</summary>
    protected virtual void OnPause(bool isPaused)
    {
    }

    protected virtual void OnFocus(bool hasFocus)
    {
    }

    protected virtual void OnQuit()
    {
    }

    internal void Attach(Node node) => _node = node;

    internal void Forget(Routine routine) => _routines.Remove(routine);

    internal void Create()
    {
        if (IsCreated || IsGone)
            return;
        IsCreated = true;
        Guard(static component => component.OnCreated(), nameof(OnCreated));
    }

    /// <summary>Updates <see cref="IsLive"/> from the switches on and above its node, and notifies the component.</summary>
    internal void Refresh()
    {
        bool live = IsCreated && !IsGone && _enabled && Node.ActiveInTree;
        if (live == IsLive)
            return;
        IsLive = live;
        if (live)
        {
            Node.World.Enter(this);
            Guard(static component => component.OnEnabled(), nameof(OnEnabled));
        }
        else
        {
            StopRoutines();
            Guard(static component => component.OnDisabled(), nameof(OnDisabled));
        }
    }

    internal void Start()
    {
        if (IsStarted || !IsLive || Node.IsDying)
            return;
        IsStarted = true;
        Guard(static component => component.OnStart(), nameof(OnStart));
    }

    internal void End()
    {
        if (IsGone)
            return;
        IsGone = true;
        Refresh();
        StopRoutines();
        if (IsCreated)
            Guard(static component => component.OnDestroyed(), nameof(OnDestroyed));
    }

    internal void Update()
    {
        if (!Node.StandsStillInTree)
            Guard(static component => component.OnUpdate(Clock.Delta), nameof(OnUpdate));
    }

    internal void LateUpdate() => Guard(static component => component.OnLateUpdate(Clock.Delta), nameof(OnLateUpdate));

    internal void WatchSize()
    {
        if (_lastSize == Node.Size)
            return;
        _lastSize = Node.Size;
        Guard(static component => component.OnSizeChanged(), nameof(OnSizeChanged));
    }

    internal void NotifyParentChanged()
    {
        if (IsCreated && !IsGone)
            Guard(static component => component.OnParentChanged(), nameof(OnParentChanged));
    }

    internal void NotifyScreenChanged()
    {
        if (IsCreated && !IsGone)
            Guard(static component => component.OnScreenChanged(), nameof(OnScreenChanged));
    }

    internal void NotifyPause(bool isPaused) => Guard(component => component.OnPause(isPaused), nameof(OnPause));

    internal void NotifyFocus(bool hasFocus) => Guard(component => component.OnFocus(hasFocus), nameof(OnFocus));

    internal void NotifyQuit() => Guard(static component => component.OnQuit(), nameof(OnQuit));

    /// <summary>One broken component must not stop the frame for the others.</summary>
    internal void Guard(Action<Component> call, string name)
    {
        try
        {
            call(this);
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"{name} of {this}");
        }
    }
}
