namespace Game.Framework;

/// <summary>A built-in table: its rows, in their order.</summary>
public abstract class SODB_Manager<T> where T : SODBListManager
{
    public List<T> SODataBase = [];

    public List<T> GetSODB => SODataBase;
}

/// <summary>A row of such a table.</summary>
public abstract class SODBListManager;
