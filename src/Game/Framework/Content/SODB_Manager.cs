namespace Game.Framework;

/// <summary>A built-in table with its rows in order.</summary>
public abstract partial class SODB_Manager<T> where T : SODBListManager
{
    public List<T> SODataBase = [];
}

/// <summary>A row of such a table.</summary>
public abstract class SODBListManager;
