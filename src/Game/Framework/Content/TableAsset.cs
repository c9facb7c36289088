namespace Game.Framework;

/// <summary>Small built-in tables, each one record in a text file, found by the file's name.</summary>
public static class TableAsset
{
    /// <summary>Returns null if there is no such table.</summary>
    public static T? Load<T>(string name) where T : class
    {
        if (!Assets.Exists(name))
            return null;
        T? table = JsonRecord.Read<T>(Assets.Text(name));
        if (table is null)
            Log.Content(name, $"This is not a valid {typeof(T).Name}.");
        return table;
    }
}
