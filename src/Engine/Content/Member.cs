using System.Reflection;

namespace Engine;

/// <summary>A field, property or event that content can set.</summary>
internal abstract class Member(MemberInfo info, Type type)
{
    public MemberInfo Info { get; } = info;

    public string Name { get; } = info.Name;

    public Type Type { get; } = type;

    /// <summary>For a text that names an asset: the extension of such names.</summary>
    public string? AssetExtension { get; } = info.GetCustomAttribute<AssetNameAttribute>()?.Extension;

    public abstract object? Get(Component target);

    public abstract void Set(Component target, object? value);
}

internal sealed class FieldMember(FieldInfo field) : Member(field, field.FieldType)
{
    public override object? Get(Component target) => field.GetValue(target);

    public override void Set(Component target, object? value) => field.SetValue(target, value);
}

internal sealed class PropertyMember(PropertyInfo property) : Member(property, property.PropertyType)
{
    private readonly MethodInvoker _get = MethodInvoker.Create(property.GetMethod!);
    private readonly MethodInvoker _set = MethodInvoker.Create(property.SetMethod!);

    public override object? Get(Component target) => _get.Invoke(target);

    public override void Set(Component target, object? value) => _set.Invoke(target, value);
}

/// <summary>Content only adds calls to an event; it leaves those added by code alone.</summary>
internal sealed class EventMember(EventInfo info) : Member(info, info.EventHandlerType!)
{
    /// <summary>The compiler stores the listeners of an event in a field of the same name.</summary>
    private readonly FieldInfo? _listeners = info.DeclaringType!.GetField(info.Name, BindingFlags.Instance | BindingFlags.NonPublic);

    public override object? Get(Component target) => _listeners?.GetValue(target);

    public override void Set(Component target, object? value) => info.AddEventHandler(target, (Delegate?)value);
}
