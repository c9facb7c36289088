using System.Collections.Concurrent;
using System.Globalization;
using System.Linq.Expressions;
using System.Reflection;

namespace Game.Framework;

/// <summary>How one column of a sheet gets into one property of a record.</summary>
public sealed class CsvDescriptor
{
    private static readonly ConcurrentDictionary<Type, CsvDescriptor[]> Known = new();

    private readonly Action<object, string> _set;

    private CsvDescriptor(PropertyInfo property)
    {
        PropertyInfo = property;
        CsvEntryAttribute? entry = property.GetCustomAttribute<CsvEntryAttribute>();
        Index = entry?.Index ?? 0;
        DictionaryKey = entry?.DictionaryKey ?? false;
        _set = Setter(property);
    }

    public PropertyInfo PropertyInfo { get; }

    public string HeaderName => PropertyInfo.Name;

    /// <summary>The column that the attribute names.</summary>
    public int Index { get; }

    public bool DictionaryKey { get; }

    public static CsvDescriptor[] Of<T>() => Known.GetOrAdd(typeof(T), type =>
        [.. type.GetProperties(BindingFlags.Public | BindingFlags.Instance).Where(property => property.SetMethod is { IsPublic: true }).Select(property => new CsvDescriptor(property))]);

    public void Set(object record, string cell) => _set(record, cell);

    private static Action<object, string> Setter(PropertyInfo property)
    {
        ParameterExpression record = Expression.Parameter(typeof(object));
        ParameterExpression cell = Expression.Parameter(typeof(string));
        Expression value = property.PropertyType == typeof(string)
            ? cell
            : Expression.Convert(Expression.Call(typeof(CsvDescriptor), IsWhole(property.PropertyType) ? nameof(Whole) : nameof(Fraction), null, cell), property.PropertyType);
        Expression target = Expression.Property(Expression.Convert(record, property.DeclaringType!), property);
        return Expression.Lambda<Action<object, string>>(Expression.Assign(target, value), record, cell).Compile();
    }

    private static bool IsWhole(Type type) => type != typeof(float) && type != typeof(double) && type != typeof(decimal);

    private static long Whole(string cell) => long.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) ? number : 0;

    private static double Fraction(string cell) => double.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : 0;
}
