// These members work, but the game itself does not call them.

using System.Globalization;
using System.Reflection;

namespace Game.Framework.Util;

/// <summary>Reads the members of classes by reflection.</summary>
public static partial class MyMethod
{
    /// <summary>The values of all constants of a class, in order of declaration: all names of saved values, for instance.</summary>
    public static string[] GetMembersValue(Type targetClass) => [.. targetClass.GetFields().Select(field => TextOf(field.GetValue(null)))];

    public static string[] GetPropertiesName<T>(T targetClass) where T : notnull =>
        [.. targetClass.GetType().GetProperties().Select(property => property.Name)];

    public static Dictionary<string, string> GetPropertiesNameAndValue<T>() =>
        typeof(T).GetProperties(BindingFlags.Public | BindingFlags.Static).ToDictionary(property => property.Name, property => TextOf(property.GetValue(null)));

    /// <summary>The value of a property in a new T; the default value if there is no such property.</summary>
    public static T2? GetPropertiesValue<T, T2>(string targetParameterName) where T : new() =>
        (T2?)typeof(T).GetProperty(targetParameterName)?.GetValue(new T());

    /// <summary>Sets all properties of a record to null, and destroys the nodes and components in them.</summary>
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
