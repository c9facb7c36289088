namespace Game.Framework;

/// <summary>Small tables that are built in: one record as text, by the name of its file.</summary>
public static class TableAsset
{
    /// <summary>Null when there is no such table.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (!Assets.Exists(name))
            return null;
        T? table = JsonRecord.Read<T>(Assets.Text(name));
        if (table is null)
            Log.Content(name, $"This is no {typeof(T).Name}.");
        return table;
    }
}
