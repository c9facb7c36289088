// These members work, but the game itself does not call them.

using System.Globalization;
using System.Reflection;

namespace Game.Framework.Util;

/// <summary>What the members of a class are called and what they hold.</summary>
public static partial class MyMethod
{
    /// <summary>The constants of a class as texts, in their order: all names of saved values, for instance.</summary>
    public static string[] GetMembersValue(Type targetClass) => [.. targetClass.GetFields().Select(field => TextOf(field.GetValue(null)))];

    public static string[] GetPropertiesName<T>(T targetClass) where T : notnull =>
        [.. targetClass.GetType().GetProperties().Select(property => property.Name)];

    public static Dictionary<string, string> GetPropertiesNameAndValue<T>() =>
        typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Static).ToDictionary(property => property.Name, property => TextOf(property.GetValue(null)));

    /// <summary>What a property of a new T holds; no value when there is no such property.</summary>
    public static T2? GetPropertiesValue<T, T2>(string targetParameterName) where T : new() =>
        (T2?)typeof(T).GetProperty(targetParameterName)?.GetValue(new T());

    /// <summary>Empties all properties of a record, and destroys the nodes and components in them.</summary>
    public static void _InstantiateObjectSDestroy<T>(T targetClass) where T : class
    {
        foreach (PropertyInfo property in targetClass.GetType().GetProperties())
        {
            object? held = property.GetValue(targetClass);
            UITools.Destroy(held as Node);
            UITools.Destroy(held as Component);
            property.SetValue(targetClass, null);
        }
    }

    private static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
