namespace Game.Debug;

/// <summary>The tools that a scene puts on the workbench while it is open.</summary>
public abstract class SRDebugBase : Component
{
    /// <summary>As a category, this stands for the name of the open scene.</summary>
    private const string ActiveSceneName = "ActiveSceneName";

    public OptionContainer Container { get; } = new();

    protected abstract void StartAction();

    protected virtual void OnDestroyAction()
    {
    }

    public void AddOptionMethod(string name, Action callback, string category = ActiveSceneName, int sortPriority = 0) =>
        Container.AddAction(name, callback, CategoryOf(category), sortPriority);

    public void AddOptionVariable<T>(string name, Func<T> getter, Action<T> setter, string category = ActiveSceneName, int sortPriority = 0) where T : IConvertible =>
        Container.AddValue(name, getter, setter, CategoryOf(category), sortPriority);

    protected override void OnStart()
    {
        StartAction();
        Workbench.Instance?.Add(Container);
    }

    protected override void OnDestroyed()
    {
        OnDestroyAction();
        Workbench.Instance?.Remove(Container);
    }

    private static string CategoryOf(string category) => category is "" or ActiveSceneName ? Scenes.Active : category;
}
