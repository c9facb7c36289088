namespace Engine;

/// <summary>
/// Whether taps pass. There is one switch, and beside it blocks that are counted: whoever takes one gives it back, also when it dies.
/// A scene change forgets the blocks that were given before it.
/// </summary>
public static class Taps
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>Read: whether taps pass now. Written: the switch.</summary>
    public static bool Enabled { get => Here.Value.IsOn && Here.Value.Blocks == 0; set => Here.Value.IsOn = value; }

    /// <summary><c>using var taps = Taps.Block();</c> keeps taps off until the end of a routine, however it ends.</summary>
    public static IDisposable Block() => new TapBlock(Here.Value);

    internal static void ForgetBlocks()
    {
        Here.Value.Blocks = 0;
        Here.Value.Scene++;
    }

    private sealed class State
    {
        public bool IsOn { get; set; } = true;

        public int Blocks { get; set; }

        /// <summary>Number of the scene; a block of an earlier one counts no more.</summary>
        public int Scene { get; set; }
    }

    private sealed class TapBlock : IDisposable
    {
        private readonly int _scene;
        private State? _state;

        public TapBlock(State state)
        {
            _state = state;
            _scene = state.Scene;
            state.Blocks++;
        }

        public void Dispose()
        {
            if (_state is { } state && state.Scene == _scene)
                state.Blocks--;
            _state = null;
        }
    }
}
