using System.Buffers.Binary;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>
/// Copies the game's fonts beside the bundles. The system has them in collections that contain the forms of five regions; only the right ones are extracted.
/// The sources contain no copy.
/// </summary>
public static class FontPacker
{
    private const uint OpenType = 0x4F54544F;       // "OTTO", with outlines in a "CFF " table
    private const uint TrueType = 0x00010000;
    private const uint Outlines = 0x43464620;       // "CFF "

    public static void Pack(string built)
    {
        foreach (FontFile file in FontFile.All)
        {
            string path = file.PathIn(built);
            if (File.Exists(path))
                continue;
            using SKTypeface? typeface = SKFontManager.Default.MatchFamily(file.Family, file.Style);
            if (typeface is null)
            {
                Console.Error.WriteLine($"The font {file.Family} is not installed here, so the game uses another one. Download it from {FontFile.Source}");
                continue;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            Write(typeface, path + ".new");
            File.Move(path + ".new", path, overwrite: true);
        }
    }

    /// <summary>A font file starts with a list of its tables, sorted by name; the tables follow.</summary>
    private static void Write(SKTypeface typeface, string path)
    {
        uint[] tags = [.. typeface.GetTableTags().Order()];
        byte[] list = new byte[12 + 16 * tags.Length];
        BinaryPrimitives.WriteUInt32BigEndian(list, tags.Contains(Outlines) ? OpenType : TrueType);
        BinaryPrimitives.WriteUInt16BigEndian(list.AsSpan(4), (ushort)tags.Length);
        int steps = (int)Math.Log2(tags.Length);    // the values with which a binary search in the list starts
        BinaryPrimitives.WriteUInt16BigEndian(list.AsSpan(6), (ushort)(16 << steps));
        BinaryPrimitives.WriteUInt16BigEndian(list.AsSpan(8), (ushort)steps);
        BinaryPrimitives.WriteUInt16BigEndian(list.AsSpan(10), (ushort)(16 * tags.Length - (16 << steps)));

        using FileStream stream = File.Create(path);
        stream.Position = list.Length;
        for (int i = 0; i < tags.Length; i++)
        {
            byte[] table = typeface.GetTableData(tags[i]);
            Span<byte> entry = list.AsSpan(12 + 16 * i, 16);
            BinaryPrimitives.WriteUInt32BigEndian(entry, tags[i]);
            BinaryPrimitives.WriteUInt32BigEndian(entry[4..], Sum(table));
            BinaryPrimitives.WriteUInt32BigEndian(entry[8..], (uint)stream.Position);
            BinaryPrimitives.WriteUInt32BigEndian(entry[12..], (uint)table.Length);
            stream.Write(table);
            stream.Write(new byte[-table.Length & 3]);
        }
        stream.Position = 0;
        stream.Write(list);
    }

    private static uint Sum(ReadOnlySpan<byte> table)
    {
        uint sum = 0;
        for (; table.Length >= 4; table = table[4..])
            sum += BinaryPrimitives.ReadUInt32BigEndian(table);
        Span<byte> rest = stackalloc byte[4];
        table.CopyTo(rest);
        return sum + BinaryPrimitives.ReadUInt32BigEndian(rest);
    }
}
