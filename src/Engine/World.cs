namespace Engine;

/// <summary>One running game: its tree, clocks and random numbers. Every thread has at most one at a time, so tests run side by side.</summary>
public sealed partial class World : IDisposable
{
    [ThreadStatic] private static World? _current;

    private object?[] _slots = new object?[64];

    public World(WorldOptions? options = null)
    {
        if (_current is not null)
            throw new InvalidOperationException("A world is running on this thread already. Dispose it first.");
        _current = this;
        Options = options ?? new WorldOptions();
        Clock = new Clock(Options.Time);
        Chance = new Random(Options.Seed);
        Kept = new Node(this, "Kept", isTop: true);
        Scene = new Node(this, "Scene", isTop: true);
    }

    public static World Current => _current ?? throw new InvalidOperationException("No world runs on this thread. Only the main thread may touch the tree.");

    public WorldOptions Options { get; }

    public Clock Clock { get; }

    public Log Log { get; } = new();

    /// <summary>The game's only random number generator. Never use another one, so that a seed repeats a whole play.</summary>
    public Random Chance { get; }

    /// <summary>Holds the top nodes that survive every scene change.</summary>
    internal Node Kept { get; }

    /// <summary>Holds the top nodes of the scene that is open.</summary>
    internal Node Scene { get; }

    public void Dispose()
    {
        if (_current != this)
            return;
        try
        {
            Quit();
            DestroyNow(Scene);
            DestroyNow(Kept);
            Mixer.Dispose();
            foreach (object? value in _slots)
                (value as IDisposable)?.Dispose();
        }
        finally
        {
            _current = null;
        }
    }

    internal ref object? Slot(int number)
    {
        if (number >= _slots.Length)
            Array.Resize(ref _slots, Math.Max(number + 1, _slots.Length * 2));
        return ref _slots[number];
    }
}

/// <summary>The settings of a world. Tests and plays without a window pass their own clock, seed and folders.</summary>
public sealed record WorldOptions
{
    public TimeProvider Time { get; init; } = TimeProvider.System;

    public int Seed { get; init; } = Environment.TickCount;

    /// <summary>The folder of the player's files; if it is empty, they stay in memory.</summary>
    public string DataFolder { get; init; } = "";

    public Device Device { get; init; } = new();

    /// <summary>The components that content may use. The game passes one that includes its own.</summary>
    public Registry Registry { get; init; } = Registry.OfEngine;

    /// <summary>The folder of the built content; empty takes the one nearest to the program.</summary>
    public string Content { get; init; } = "";
}
