namespace Engine;

/// <summary>
/// Whether taps get through. There is one switch, and there are blocks, which are counted: each ends when its holder releases it or is destroyed. A scene
/// change drops all earlier blocks. Switching taps off cancels what is pressed.
/// </summary>
public static class Taps
{
    private static readonly PerWorld<State> Here = new(() => new State());

    /// <summary>Get: whether taps get through now. Set: the switch.</summary>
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
    /// <c>using var taps = Taps.Block();</c> keeps taps off until the end of a routine, however it ends. A block that is stored needs an owner, with which it
    /// ends at the latest.
    /// </summary>
    public static IDisposable Block(Component? owner = null)
    {
        var block = new TapBlock(Here.Value.Blocks, owner);
        Here.Value.Blocks.Add(block);
        Here.Value.Closings++;
        return block;
    }

    /// <summary>Cancels what is pressed now, as if taps had been off for a moment.</summary>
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
