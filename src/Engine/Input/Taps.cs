namespace Engine;

/// <summary>
/// Whether taps pass. There is one switch, and beside it blocks that are counted: whoever takes one gives it back, also when it dies.
/// A scene change forgets the blocks that were given before it. A press does not outlive the moment in which taps are switched off.
/// </summary>
public static class Taps
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>Read: whether taps pass now. Written: the switch.</summary>
    public static bool Enabled
    {
        get => Here.Value.IsOn && !Here.Value.IsBlocked;
        set
        {
            Here.Value.IsOn = value;
            if (!value)
                Here.Value.Closings++;
        }
    }

    /// <summary>How often taps were switched off.</summary>
    internal static int Closings => Here.Value.Closings;

    /// <summary>
    /// <c>using var taps = Taps.Block();</c> keeps taps off until the end of a routine, however it ends. A block that is kept elsewhere
    /// is given an owner, with which it ends at the latest.
    /// </summary>
    public static IDisposable Block(Component? owner = null)
    {
        var block = new TapBlock(Here.Value.Blocks, owner);
        Here.Value.Blocks.Add(block);
        Here.Value.Closings++;
        return block;
    }

    /// <summary>What is pressed now does not count, as if taps had been off for a moment.</summary>
    public static void LetGo() => Here.Value.Closings++;

    internal static void ForgetBlocks() => Here.Value.Blocks.Clear();

    private sealed class State
    {
        public bool IsOn { get; set; } = true;

        public int Closings { get; set; }

        public List<TapBlock> Blocks { get; } = [];

        public bool IsBlocked
        {
            get
            {
                while (Blocks.Count > 0 && Blocks[^1].IsOrphaned)
                    Blocks.RemoveAt(Blocks.Count - 1);
                return Blocks.Count > 0;
            }
        }
    }

    private sealed class TapBlock(List<TapBlock> blocks, Component? owner) : IDisposable
    {
        public bool IsOrphaned => owner is not null && !owner.Exists();

        public void Dispose() => blocks.Remove(this);
    }
}
