// These members work, but the game itself does not call them.

namespace Game.Backend;

public sealed partial record ColumnChange
{
    public static ColumnChange Add(string column, int amount) => new(column) { add = amount };
}
