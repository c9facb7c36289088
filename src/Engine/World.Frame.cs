using System.Collections.Concurrent;

namespace Engine;

public sealed partial class World
{
    private readonly ConcurrentQueue<Action> _posted = new();
    private readonly List<Component> _due = [];
    private readonly CallList _updates = new(FrameCalls.Update, static component => component.Update());
    private readonly CallList _lateUpdates = new(FrameCalls.LateUpdate, static component => component.LateUpdate());
    private readonly CallList _sizes = new(FrameCalls.SizeChanged, static component => component.WatchSize());
    private readonly List<Routine> _routines = [];
    private readonly List<Node> _dying = [];

    /// <summary>Increases whenever something may be drawn in another order, or not at all.</summary>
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
            Guard(action, "Posted action");
        Input.Step();
        StartAll();
        _updates.Call();
        StepRoutines(atEndOfFrame: false);
        Tweens.Step(Clock.Delta, Clock.UnscaledDelta);
        _lateUpdates.Call();
        StartAll();                                     // nothing is drawn that has not started
        Layouts.Step();
        _sizes.Call();
        Renderer.Draw(this);
        StepRoutines(atEndOfFrame: true);
        DestroyPending();
    }

    /// <summary>Runs something on the main thread, at the start of the next frame. This is the only call here that is thread-safe.</summary>
    public void Post(Action action) => _posted.Enqueue(action);

    /// <summary>The window was minimised or restored.</summary>
    public void Pause(bool isPaused)
    {
        Mixer.Pause(isPaused);
        ForEachComponent(component => component.NotifyPause(isPaused));
    }

    public void Focus(bool hasFocus) => ForEachComponent(component => component.NotifyFocus(hasFocus));

    /// <summary>
    /// Hidden components are told, too, since they may come back at any moment. Canvases come first, so that the others already see their new size.
    /// </summary>
    internal void ScreenChanged()
    {
        foreach (Component component in Tree.All<Component>(includeHidden: true).OrderBy(component => component is not Canvas))
            component.NotifyScreenChanged();
    }

    internal void DrawOrderChanged() => DrawOrderVersion++;

    internal void Add(Routine routine) => _routines.Add(routine);

    internal void DestroyLater(Node node) => _dying.Add(node);

    /// <summary>A component became live: it is started before the next frame, and listed for the calls that it overrides.</summary>
    internal void Enter(Component component)
    {
        if (!component.IsStarted)
            _due.Add(component);
        _updates.Add(component);
        _lateUpdates.Add(component);
        _sizes.Add(component);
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
        World.Current.DestroyPending();
    }

    private void Quit() => ForEachComponent(component => component.NotifyQuit());

    private void ForEachComponent(Action<Component> call)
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

    private void DestroyPending()
    {
        for (int i = 0; i < _dying.Count; i++)         // an end may destroy more
            _dying[i].DestroyNow();
        _dying.Clear();
    }
}
