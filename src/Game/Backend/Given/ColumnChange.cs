// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Backend;

public sealed partial record ColumnChange
{
    public static ColumnChange Add(string column, int amount) => new(column) { add = amount };
}
