// Nothing in the game calls these: its classes offer them to whoever builds on them, and they work.

namespace Game.Framework;

public abstract partial class SODB_Manager<T>
{
    public List<T> GetSODB => SODataBase;
}
