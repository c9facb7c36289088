using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>What content can set and call on one class of components.</summary>
internal sealed class ContentType
{
    private static readonly ConcurrentDictionary<Type, ContentType> Cache = new();

    private readonly Dictionary<string, MethodInvoker> _invokers = [];
    private readonly Dictionary<string, MethodInfo> _methods = [];

    private ContentType(Type type)
    {
        const BindingFlags wanted = BindingFlags.Instance | BindingFlags.Public;
        Type = type;
        Members =
        [
            .. type.GetFields(wanted).Where(field => !field.IsInitOnly && Values.CanRead(field.FieldType)).Select(field => new FieldMember(field)),
            .. type.GetProperties(wanted).Where(IsOpen).Select(property => new PropertyMember(property)),
            .. type.GetEvents(wanted).Where(member => Call.Fits(member.EventHandlerType!)).Select(member => new EventMember(member)),
        ];
        foreach (MethodInfo method in type.GetMethods(wanted))
        {
            if (method.GetCustomAttribute<FromContentAttribute>() is null)
                continue;
            _methods[method.Name] = method;
            _invokers[method.Name] = MethodInvoker.Create(method);
        }
    }

    public Type Type { get; }

    public Member[] Members { get; }

    public static ContentType Of(Type type) => Cache.GetOrAdd(type, static t => new ContentType(t));

    /// <summary>Case matters only between members whose names differ in nothing else.</summary>
    public Member? Member(string name) =>
        Array.Find(Members, member => member.Name == name) ??
        Array.Find(Members, member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The nodes, components, sprites and templates that the component requires.</summary>
    public IEnumerable<Member> FindNeeded()
    {
        var nulls = new NullabilityInfoContext();
        return Members.Where(member =>
            member.Info is FieldInfo field && IsReference(field.FieldType) && nulls.Create(field).ReadState == NullabilityState.NotNull);
    }

    public MethodInfo? Method(string name) => _methods.GetValueOrDefault(name);

    /// <summary>Calls a method, with the argument if it takes one.</summary>
    public void Invoke(Component target, string name, object? argument)
    {
        MethodInvoker invoker = _invokers[name];
        object? result = _methods[name].GetParameters().Length == 0 ? invoker.Invoke(target) : invoker.Invoke(target, argument);
        if (result is IEnumerator steps)
            target.Run(steps);
    }

    private static bool IsReference(Type type) =>
        type == typeof(Node) || type == typeof(Sprite) || type == typeof(Template) || type.IsAssignableTo(typeof(Component));

    private static bool IsOpen(PropertyInfo property) =>
        property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } &&
        property.GetIndexParameters().Length == 0 && Values.CanRead(property.PropertyType);
}
