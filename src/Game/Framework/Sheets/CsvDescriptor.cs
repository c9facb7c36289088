using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Game.Framework;

/// <summary>Copies one column of a sheet into one property of a record. The property is a text or a number; cells that are not numbers become 0.</summary>
public sealed class CsvDescriptor
{
    private static readonly ConcurrentDictionary<Type, CsvDescriptor[]> Cache = new();

    private readonly Action<object, string> _set;

    private CsvDescriptor(PropertyInfo property, Action<object, string> set)
    {
        PropertyInfo = property;
        CsvEntryAttribute? entry = property.GetCustomAttribute<CsvEntryAttribute>();
        Index = entry?.Index ?? 0;
        DictionaryKey = entry?.DictionaryKey ?? false;
        _set = set;
    }

    public PropertyInfo PropertyInfo { get; }

    public string HeaderName => PropertyInfo.Name;

    /// <summary>The column that the attribute specifies.</summary>
    public int Index { get; }

    public bool DictionaryKey { get; }

    public static CsvDescriptor[] Of<T>() => Cache.GetOrAdd(typeof(T), type =>
        [.. type.GetProperties(BindingFlags.Public | BindingFlags.Instance).Where(property => property.SetMethod is { IsPublic: true })
            .Select(property => new CsvDescriptor(property, Setter<T>(property)))]);

    public void Set(object record, string cell) => _set(record, cell);

    private static Action<object, string> Setter<T>(PropertyInfo property) => Type.GetTypeCode(property.PropertyType) switch
    {
        TypeCode.String => Setter<T, string>(property, cell => cell),
        TypeCode.SByte => Setter<T, sbyte>(property, Number<sbyte>),
        TypeCode.Byte => Setter<T, byte>(property, Number<byte>),
        TypeCode.Int16 => Setter<T, short>(property, Number<short>),
        TypeCode.UInt16 => Setter<T, ushort>(property, Number<ushort>),
        TypeCode.Int32 => Setter<T, int>(property, Number<int>),
        TypeCode.UInt32 => Setter<T, uint>(property, Number<uint>),
        TypeCode.Int64 => Setter<T, long>(property, Number<long>),
        TypeCode.UInt64 => Setter<T, ulong>(property, Number<ulong>),
        TypeCode.Single => Setter<T, float>(property, Number<float>),
        TypeCode.Double => Setter<T, double>(property, Number<double>),
        _ => throw new NotSupportedException($"{typeof(T).Name}.{property.Name} cannot be filled from a sheet."),
    };

    private static Action<object, string> Setter<T, TValue>(PropertyInfo property, Func<string, TValue> read)
    {
        var set = property.SetMethod!.CreateDelegate<Action<T, TValue>>();
        return (record, cell) => set((T)record, read(cell));
    }

    private static TNumber Number<TNumber>(string cell) where TNumber : struct, ISpanParsable<TNumber> =>
        TNumber.TryParse(cell, CultureInfo.InvariantCulture, out TNumber number) ? number : default;
}
