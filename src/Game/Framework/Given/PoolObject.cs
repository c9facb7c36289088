// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Framework;

/// <summary>Marks pooled things in content.</summary>
public sealed class PoolObject : Component
{
    public string poolName = "";
    public bool isPooled;
}
