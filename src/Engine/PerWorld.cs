namespace Engine;

/// <summary>
/// Takes the place of a static variable: one value for each <see cref="World"/>, created when it is first needed. A restarted game, or the next test, starts
/// with a fresh one.
/// </summary>
public sealed class PerWorld<T>(Func<T> create)
{
    private readonly int _slot = PerWorldSlots.Next();

    public PerWorld() : this(() => default!)
    {
    }

    public T Value
    {
        get => Box.Value;
        set => Box.Value = value;
    }

    private PerWorldBox<T> Box
    {
        get
        {
            ref object? slot = ref World.Current.Slot(_slot);
            if (slot is PerWorldBox<T> box)
                return box;
            var made = new PerWorldBox<T>(create());            // may fill other slots, so the slot is looked up again
            World.Current.Slot(_slot) = made;
            return made;
        }
    }
}

internal sealed class PerWorldBox<T>(T value) : IDisposable
{
    public T Value = value;

    public void Dispose() => (Value as IDisposable)?.Dispose();
}

internal static class PerWorldSlots
{
    private static int _count;

    public static int Next() => Interlocked.Increment(ref _count) - 1;
}
