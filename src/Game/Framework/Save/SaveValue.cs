using System.Globalization;

namespace Game.Framework;

public enum SaveKind
{
    Int,
    Float,
    Text,
}

/// <summary>A value in the format of the store: bools are integers, records and dates are text.</summary>
public readonly record struct SaveValue(SaveKind Kind, int Int, float Float, string Text)
{
    public static SaveValue Of(int value) => new(SaveKind.Int, value, 0f, "");

    /// <summary>NaN and infinity cannot be written as JSON, so they are stored as 0.</summary>
    public static SaveValue Of(float value) => new(SaveKind.Float, 0, float.IsFinite(value) ? value : 0f, "");

    public static SaveValue Of(string value) => new(SaveKind.Text, 0, 0f, value);

    /// <summary>The value that is returned for a missing key of this type.</summary>
    public static SaveValue Neutral(SaveKind kind) => new(kind, 0, 0f, "");

    /// <exception cref="FormatException">The text is not a value of this kind.</exception>
    public static SaveValue Parse(SaveKind kind, string text) => kind switch
    {
        SaveKind.Int when int.TryParse(text, CultureInfo.InvariantCulture, out int number) => Of(number),
        SaveKind.Float when float.TryParse(text, CultureInfo.InvariantCulture, out float number) => Of(number),
        SaveKind.Text => Of(text),
        _ => throw new FormatException($"\"{text}\" is not a valid {kind}."),
    };

    public override string ToString() => Kind switch
    {
        SaveKind.Int => Int.ToString(CultureInfo.InvariantCulture),
        SaveKind.Float => Float.ToString("R", CultureInfo.InvariantCulture),
        _ => Text,
    };
}
