// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

/// <summary>Marks pooled things in content.</summary>
public sealed class PoolObject : Component
{
    public string poolName = "";
    public bool isPooled;
}
