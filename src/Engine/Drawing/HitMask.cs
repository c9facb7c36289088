using System.Buffers.Binary;
using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>
/// Where a picture can be tapped, and where it is opaque, in cells of a few pixels. Its shadow and glow do not count. The content builder writes one for every
/// picture that may be tapped.
/// </summary>
public sealed class HitMask
{
    /// <summary>Its entry has the name of its picture plus this.</summary>
    public const string Extension = ".outline";

    private const int HeadLength = 4;

    private static readonly PerWorld<Dictionary<string, HitMask?>> Cache = new(() => new(StringComparer.OrdinalIgnoreCase));

    private readonly BitArray _bits;
    private readonly int _columns;
    private readonly int _rows;

    private HitMask(byte[] saved)
    {
        _columns = BinaryPrimitives.ReadUInt16LittleEndian(saved);
        _rows = BinaryPrimitives.ReadUInt16LittleEndian(saved.AsSpan(2));
        _bits = new BitArray(saved[HeadLength..]);
    }

    /// <summary>Null for a picture that has none.</summary>
    public static HitMask? Of(Sprite sprite)
    {
        if (!Cache.Value.TryGetValue(sprite.Name, out HitMask? mask))
            Cache.Value.Add(sprite.Name, mask = Library.Current.Bytes(sprite.Name + Extension) is { } saved ? new HitMask(saved) : null);
        return mask;
    }

    /// <summary>The file format: for each cell, starting at the upper left, whether it can be tapped, then for each whether it is opaque.</summary>
    public static byte[] Save(int columns, int rows, IEnumerable<bool> touched, IEnumerable<bool> hiding)
    {
        var bits = new BitArray([.. touched, .. hiding]);
        byte[] saved = new byte[HeadLength + (bits.Length + 7) / 8];
        BinaryPrimitives.WriteUInt16LittleEndian(saved, (ushort)columns);
        BinaryPrimitives.WriteUInt16LittleEndian(saved.AsSpan(2), (ushort)rows);
        bits.CopyTo(saved, HeadLength);
        return saved;
    }

    /// <param name="pixels">The rectangle on which the picture's pixels lie.</param>
    /// <param name="point">In the same units.</param>
    public bool IsTouched(in Rect pixels, Vector2 point) => CellAt(pixels, point) is { } cell && _bits[cell];

    /// <summary>Whether it is opaque there.</summary>
    public bool Hides(in Rect pixels, Vector2 point) => CellAt(pixels, point) is { } cell && _bits[_columns * _rows + cell];

    private int? CellAt(in Rect pixels, Vector2 point)
    {
        if (!pixels.Contains(point))
            return null;
        Vector2 share = (point - pixels.Min) / pixels.Size;
        return Math.Min((int)((1f - share.Y) * _rows), _rows - 1) * _columns + Math.Min((int)(share.X * _columns), _columns - 1);
    }
}
