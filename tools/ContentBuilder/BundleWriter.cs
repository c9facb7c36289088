namespace ContentBuilder;

/// <summary>Writes the files that <see cref="Bundle"/> reads.</summary>
internal static class BundleWriter
{
    /// <summary>The magic number, the length of the list, and the list's checksum, which depends on all others.</summary>
    private const int HeadLength = 12;

    /// <summary>Writes a bundle, and returns the keys of everything that was read from the cache.</summary>
    public static string[] Write(string path, IReadOnlyCollection<Output> outputs, Cache cache)
    {
        LaidPictures[] laid = [.. outputs.SelectMany(output => output.Pictures, (output, picture) => (Output: output, Picture: picture))
            .GroupBy(made => made.Picture.Atlas)
            .OrderBy(group => group.Key, StringComparer.Ordinal)
            .ToArray()
            .SelectInParallel(group => new LaidPictures([.. group.GroupBy(made => made.Output, made => made.Picture).Select(drawing => (drawing.Key, drawing.ToArray()))], cache))];
        List<(string Name, byte[] Bytes)> entries = [.. outputs.SelectMany(output => output.Entries).OrderBy(entry => entry.Name, StringComparer.Ordinal)];
        if (laid.Length > 0)
            entries.Add((Bundle.SpriteList, ListSprites(laid)));

        byte[] list = List(entries, [.. laid.SelectMany(pictures => pictures.Textures)]);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string unfinished = path + ".new";
        using (FileStream file = File.Create(unfinished))
        using (var writer = new BinaryWriter(file))
        {
            writer.Write(Bundle.MagicNumber);
            writer.Write(list.Length);
            writer.Write(Checksum.Of(list));
            writer.Write(list);
            foreach (var (_, bytes) in entries)
                writer.Write(bytes);
            writer.Flush();
            foreach (LaidPictures pictures in laid)
                pictures.CopyTo(file);
        }
        File.Move(unfinished, path, overwrite: true);
        return [.. laid.SelectMany(pictures => (string[])[pictures.Key, pictures.PixelKey])];
    }

    /// <summary>The first bytes of a bundle, which identify its content; empty if the file does not exist.</summary>
    public static byte[] HeadOf(string path)
    {
        if (!File.Exists(path))
            return [];
        using var reader = new BinaryReader(File.OpenRead(path));
        return reader.ReadBytes(HeadLength);
    }

    /// <summary>The textures come last, with the names ".0", ".1" and so on.</summary>
    private static byte[] List(List<(string Name, byte[] Bytes)> entries, LaidTexture[] textures)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(entries.Count + textures.Length);
        IEnumerable<(string Name, int Length, uint Checksum)> all =
        [
            .. entries.Select(entry => (entry.Name, entry.Bytes.Length, Checksum.Of(entry.Bytes))),
            .. textures.Select((texture, number) => ($".{number}", texture.Length, texture.Checksum)),
        ];
        foreach ((string name, int length, uint checksum) in all)
        {
            writer.Write(name);
            writer.Write(length);
            writer.Write(checksum);
        }
        return stream.ToArray();
    }

    private static byte[] ListSprites(LaidPictures[] laid)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(laid.Sum(pictures => pictures.Textures.Count));
        foreach (LaidTexture texture in laid.SelectMany(pictures => pictures.Textures))
        {
            writer.Write(texture.Width);
            writer.Write(texture.Height);
        }
        writer.Write(laid.Sum(pictures => pictures.Places.Count));
        int first = 0;
        foreach (LaidPictures pictures in laid)
        {
            foreach ((Picture picture, int texture, int x, int y) in pictures.Places)
            {
                writer.Write(picture.Name);
                writer.Write(first + texture);
                foreach (float edge in (ReadOnlySpan<float>)[x, y, x + picture.Width, y + picture.Height])
                    writer.Write(edge);
                picture.SaveShape(writer);
            }
            first += pictures.Textures.Count;
        }
        return stream.ToArray();
    }
}
