// Nothing in the game calls these: they belong to what was agreed for its classes, and work.

namespace Game.Backend;

public sealed partial record ColumnChange
{
    public static ColumnChange Add(string column, int amount) => new(column) { add = amount };
}
