// These members work, but the game itself does not call them.

namespace Game.Framework;

public abstract partial class SODB_Manager<T>
{
    public List<T> GetSODB => SODataBase;
}
