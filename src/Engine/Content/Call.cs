using System.Reflection;

namespace Engine;

/// <summary>A method that content has bound to an event, with the argument written there or with the value that the event itself brings.</summary>
internal sealed class Call(Component target, string method, object? argument, bool takesEventValue)
{
    private static readonly MethodInfo WithValue = typeof(Call).GetMethod(nameof(RunWith), BindingFlags.Instance | BindingFlags.NonPublic)!;

    private readonly ContentType _type = ContentType.Of(target.GetType());
    private Delegate? _direct;

    public static bool Fits(Type handler) =>
        handler == typeof(Action) || (handler.IsGenericType && handler.GetGenericTypeDefinition() == typeof(Action<>));

    public Delegate As(Type handler) => handler == typeof(Action)
        ? Run
        : Delegate.CreateDelegate(handler, this, WithValue.MakeGenericMethod(handler.GetGenericArguments()));

    /// <summary>The same call for a copy, with the target and argument that belong to the copy.</summary>
    public Call Mapped(Func<object?, object?> map) => new((Component)map(target)!, method, map(argument), takesEventValue);

    private void Run()
    {
        if (target.Exists())
            _type.Invoke(target, method, argument);
    }

    private void RunWith<T>(T value)
    {
        if (!target.Exists())
            return;
        if (takesEventValue && _type.Method(method) is { } found && found.ReturnType == typeof(void))
            ((Action<T>)(_direct ??= found.CreateDelegate<Action<T>>(target)))(value);          // some events are raised in every frame
        else
            _type.Invoke(target, method, takesEventValue ? value : argument);
    }
}
