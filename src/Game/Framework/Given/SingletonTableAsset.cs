// These members work, but the game itself does not call them.

namespace Game.Framework;

/// <summary>A built-in table with a single instance, in a file named after its type.</summary>
public abstract class SingletonTableAsset<T> where T : SingletonTableAsset<T>
{
    private static readonly PerWorld<T?> One = new(() => TableAsset.Load<T>(typeof(T).Name));

    /// <summary>Null if there is no such file.</summary>
#pragma warning disable CA1000 // called through the table's own class: GameSettingSO.Instance
    public static T? Instance => One.Value;
#pragma warning restore CA1000
}
