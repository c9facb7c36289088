using System.Collections.Concurrent;

namespace Engine;

public sealed partial class World
{
    private readonly ConcurrentQueue<Action> _posted = new();
    private readonly List<Component> _due = [];
    private readonly List<Component> _updates = [];
    private readonly List<Component> _lateUpdates = [];
    private readonly List<Component> _sizeWatch = [];
    private readonly List<Routine> _routines = [];
    private readonly List<Node> _buried = [];

    /// <summary>Goes up whenever something may be drawn in another order, or not at all.</summary>
    internal int DrawOrderVersion { get; private set; }

    internal Tweens Tweens { get; } = new();

    internal Input Input { get; } = new();

    internal Layouts Layouts { get; } = new();

    public Renderer Renderer { get; } = new();

    public Mixer Mixer { get; } = new();

    /// <summary>
    /// One frame, in the order that all of the game relies on: what workers and the outside have sent, input, start, update, routines,
    /// tweens, late update, layout, the draw list, routines that wait for the frame's end, destruction. A scene change comes before it all.
    /// </summary>
    public void Frame(float seconds)
    {
        ChangeScene();
        Clock.Advance(seconds);
        Work.Step();
        Mixer.Step(Clock.UnscaledDelta);
        while (_posted.TryDequeue(out Action? action))
            Guard(action, "A worker's result");
        Input.Step();
        StartAll();
        UpdateAll();
        StepRoutines(atEndOfFrame: false);
        Tweens.Step(Clock.Delta, Clock.UnscaledDelta);
        LateUpdateAll();
        StartAll();                                     // nothing is drawn that has not started
        Layouts.Step();
        TellSizes();
        Renderer.Draw(this);
        StepRoutines(atEndOfFrame: true);
        BuryAll();
    }

    /// <summary>Hands something to the main thread; it runs at the begin of the next frame. The one call here that any thread may make.</summary>
    public void Post(Action action) => _posted.Enqueue(action);

    /// <summary>The window was minimised or restored.</summary>
    public void Pause(bool isPaused)
    {
        Mixer.Pause(isPaused);
        Tell(component => component.TellPause(isPaused));
    }

    public void Focus(bool hasFocus) => Tell(component => component.TellFocus(hasFocus));

    internal void DrawOrderChanged() => DrawOrderVersion++;

    internal void Add(Routine routine) => _routines.Add(routine);

    internal void Bury(Node node) => _buried.Add(node);

    /// <summary>A component went live: it is started before the next frame and called as often as it asks for.</summary>
    internal void Enter(Component component)
    {
        ComponentCalls calls = ComponentCalls.Of(component.GetType());
        if (!component.IsStarted)
            _due.Add(component);
        if (calls.Update && !component.InUpdates)
        {
            component.InUpdates = true;
            _updates.Add(component);
        }
        if (calls.LateUpdate && !component.InLateUpdates)
        {
            component.InLateUpdates = true;
            _lateUpdates.Add(component);
        }
        if (calls.SizeChanged && !component.InSizeWatch)
        {
            component.InSizeWatch = true;
            _sizeWatch.Add(component);
        }
    }

    private static void Guard(Action action, string doing)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error(exception, doing);
        }
    }

    private static void DestroyNow(Node top)
    {
        foreach (Node child in top.Children)
            child.Destroy();
        World.Current.BuryAll();
    }

    private void Quit() => Tell(component => component.TellQuit());

    private void Tell(Action<Component> call)
    {
        foreach (Component component in (List<Component>)[.. Kept.GetAllBelow<Component>(), .. Scene.GetAllBelow<Component>()])
        {
            if (component.IsLive)
                call(component);
        }
    }

    private void StartAll()
    {
        for (int i = 0; i < _due.Count; i++)            // a start may bring further ones
            _due[i].Start();
        _due.Clear();
    }

    // The three lists below may grow while they are called. Who has gone to rest is dropped on the way.
    private void UpdateAll()
    {
        int count = _updates.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Component component = _updates[i];
            if (component.IsLive)
                component.Update(Clock.Delta);
            if (component.IsLive)
                _updates[kept++] = component;
            else
                component.InUpdates = false;
        }
        _updates.RemoveRange(kept, count - kept);
    }

    private void LateUpdateAll()
    {
        int count = _lateUpdates.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Component component = _lateUpdates[i];
            if (component.IsLive)
                component.LateUpdate(Clock.Delta);
            if (component.IsLive)
                _lateUpdates[kept++] = component;
            else
                component.InLateUpdates = false;
        }
        _lateUpdates.RemoveRange(kept, count - kept);
    }

    private void TellSizes()
    {
        int count = _sizeWatch.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Component component = _sizeWatch[i];
            if (!component.IsLive)
            {
                component.InSizeWatch = false;
                continue;
            }
            _sizeWatch[kept++] = component;
            if (component.KnownSize == component.Node.Size)
                continue;
            component.KnownSize = component.Node.Size;
            component.TellSizeChanged();
        }
        _sizeWatch.RemoveRange(kept, count - kept);
    }

    private void StepRoutines(bool atEndOfFrame)
    {
        int count = _routines.Count;
        for (int i = 0; i < count; i++)
        {
            if (_routines[i].WaitsForEndOfFrame == atEndOfFrame)
                _routines[i].Step();
        }
        if (!atEndOfFrame)
            return;
        _routines.RemoveAll(static routine =>
        {
            if (routine.IsOver)
                routine.Owner.Forget(routine);
            return routine.IsOver;
        });
    }

    private void BuryAll()
    {
        for (int i = 0; i < _buried.Count; i++)         // an end may destroy more
            _buried[i].DestroyNow();
        _buried.Clear();
    }
}
