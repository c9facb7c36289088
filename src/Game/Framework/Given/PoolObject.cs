// These members work, but the game itself does not call them.

namespace Game.Framework;

/// <summary>Marks pooled objects in content.</summary>
public sealed class PoolObject : Component
{
    public string poolName = "";
    public bool isPooled;
}
