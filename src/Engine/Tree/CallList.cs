using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// The components that get one of the per-frame calls. The list may grow while it is called; those that are no longer live are dropped on the way.
/// </summary>
internal sealed class CallList(FrameCalls kind, Action<Component> call)
{
    private static readonly ConcurrentDictionary<Type, FrameCalls> Cache = new();

    private readonly List<Component> _all = [];

    /// <summary>Does nothing when the component does not override the call, or is already listed.</summary>
    public void Add(Component component)
    {
        FrameCalls wanted = Cache.GetOrAdd(component.GetType(), WantedBy);
        if ((wanted & ~component.Listed & kind) == 0)
            return;
        component.Listed |= kind;
        _all.Add(component);
    }

    public void Call()
    {
        int count = _all.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Component component = _all[i];
            if (component.IsLive && component.IsStarted && !component.Node.IsDying)
                call(component);
            if (component.IsLive)
                _all[kept++] = component;
            else
                component.Listed &= ~kind;
        }
        _all.RemoveRange(kept, count - kept);
    }

    private static FrameCalls WantedBy(Type type)
    {
        FrameCalls wanted = FrameCalls.None;
        foreach (FrameCalls call in Enum.GetValues<FrameCalls>())
        {
            MethodInfo? method = type.GetMethod($"On{call}", BindingFlags.Instance | BindingFlags.NonPublic);
            if (method is not null && method.DeclaringType != typeof(Component))
                wanted |= call;
        }
        return wanted;
    }
}

/// <summary>The per-frame calls. Only components that override one are called, so a thousand others cost nothing.</summary>
[Flags]
internal enum FrameCalls
{
    None = 0,
    Update = 1,
    LateUpdate = 2,
    SizeChanged = 4,
}
