// These members work, but the game itself does not call them.

using System.Reflection;

namespace Game.Framework.Util;

/// <summary>Converts records to tables of names and values, and back.</summary>
public static class ObjectExtensions
{
    private const BindingFlags Usual = BindingFlags.Public | BindingFlags.Instance;

    /// <summary>'7' becomes 7. It is not checked that the character is a digit.</summary>
    public static int ToInt(this char c) => c - '0';

    public static Dictionary<string, object?> AsDictionary(this object source, BindingFlags bindingAttr = Usual) =>
        source.GetType().GetProperties(bindingAttr).ToDictionary(property => property.Name, property => property.GetValue(source));

    /// <summary>Throws if the record has no property with one of the names.</summary>
    public static T ToObject<T>(this IEnumerable<KeyValuePair<string, object?>> source) where T : class, new()
    {
        var record = new T();
        foreach ((string name, object? value) in source.Where(pair => pair.Key != ""))
        {
            PropertyInfo property = typeof(T).GetProperty(name) ?? throw new ArgumentException($"{typeof(T).Name} has no {name}.");
            property.SetValue(record, value);
        }
        return record;
    }

    public static List<T> ToListObject<T>(this IEnumerable<IEnumerable<KeyValuePair<string, object?>>> source) where T : class, new() =>
        [.. source.Select(ToObject<T>)];
}
