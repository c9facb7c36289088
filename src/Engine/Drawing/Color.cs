using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and alpha from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color from, Color to, float share) =>
        new(float.Lerp(from.R, to.R, share), float.Lerp(from.G, to.G, share), float.Lerp(from.B, to.B, share), float.Lerp(from.A, to.A, share));

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#' ||
            !uint.TryParse(text[1..], NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
            return false;
        if (text.Length == 7)
            value = (value << 8) | 0xFF;
        color = new Color((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    /// <summary>Red, green, blue, alpha in the bytes of a vertex, premultiplied.</summary>
    public uint Premultiplied(float alpha)
    {
        float a = Math.Clamp(A * alpha, 0f, 1f);
        return Byte(R * a) | (Byte(G * a) << 8) | (Byte(B * a) << 16) | (Byte(a) << 24);
    }

    /// <summary>Multiplies the premultiplied colour of a vertex by this one.</summary>
    internal uint On(uint premultiplied) =>
        Byte((premultiplied & 255) / 255f * R) | (Byte(((premultiplied >> 8) & 255) / 255f * G) << 8) | (Byte(((premultiplied >> 16) & 255) / 255f * B) << 16)
            | (premultiplied & 0xFF000000);

    private static uint Byte(float share) => (uint)(Math.Clamp(share, 0f, 1f) * 255f + 0.5f);
}
