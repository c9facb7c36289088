namespace ContentBuilder;

/// <summary>Writes the files that <see cref="Bundle"/> reads.</summary>
internal static class BundleWriter
{
    /// <summary>Mark, length of the list, and its checksum, which stands for all others.</summary>
    private const int HeadLength = 12;

    /// <summary>Answers the keys of its atlases. Those that the cache knows are not laid again: mostly only a text has changed.</summary>
    public static string[] Write(string path, IReadOnlyCollection<Output> outputs, Cache cache)
    {
        (string Key, Atlas[] Atlases)[] groups = [.. outputs.SelectMany(output => output.Pictures, (output, picture) => (Output: output, Picture: picture))
            .GroupBy(made => made.Picture.Atlas)
            .OrderBy(group => group.Key, StringComparer.Ordinal)
            .AsParallel().AsOrdered()
            .Select(group => Lay([.. group.GroupBy(made => made.Output, made => made.Picture).Select(pictures => pictures.ToArray())], cache))];
        Atlas[] atlases = [.. groups.SelectMany(group => group.Atlases)];
        List<(string Name, byte[] Bytes)> entries = [.. outputs.SelectMany(output => output.Entries).OrderBy(entry => entry.Name, StringComparer.Ordinal)];
        if (atlases.Length > 0)
            entries.Add((Bundle.SpriteList, ListSprites(atlases)));
        entries.AddRange(atlases.SelectMany(atlas => atlas.Textures).Select((texture, number) => ($".{number}", texture.Packed)));

        byte[] list = List(entries);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string unfinished = path + ".new";
        using (var writer = new BinaryWriter(File.Create(unfinished)))
        {
            writer.Write(Bundle.Mark);
            writer.Write(list.Length);
            writer.Write(Checksum.Of(list));
            writer.Write(list);
            foreach (var (_, bytes) in entries)
                writer.Write(bytes);
        }
        File.Move(unfinished, path, overwrite: true);
        return [.. groups.Select(group => group.Key)];
    }

    /// <summary>The first bytes of a bundle, which are others for each content; none when there is no such file.</summary>
    public static byte[] HeadOf(string path)
    {
        if (!File.Exists(path))
            return [];
        using var reader = new BinaryReader(File.OpenRead(path));
        return reader.ReadBytes(HeadLength);
    }

    private static (string Key, Atlas[] Atlases) Lay(Picture[][] drawings, Cache cache)
    {
        string key = Atlas.KeyOf(drawings);
        Picture[] pictures = [.. drawings.SelectMany(drawing => drawing)];
        if (cache.Get(key) is { } known)
            return (key, Atlas.Load(known, pictures));
        Atlas[] atlases = Atlas.Of(drawings);
        cache.Put(key, Atlas.Save(atlases, pictures));
        return (key, atlases);
    }

    private static byte[] List(List<(string Name, byte[] Bytes)> entries)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(entries.Count);
        foreach (var (name, bytes) in entries)
        {
            writer.Write(name);
            writer.Write(bytes.Length);
            writer.Write(Checksum.Of(bytes));
        }
        return stream.ToArray();
    }

    private static byte[] ListSprites(Atlas[] atlases)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(atlases.Sum(atlas => atlas.Textures.Count));
        foreach (PackedTexture texture in atlases.SelectMany(atlas => atlas.Textures))
        {
            writer.Write(texture.Width);
            writer.Write(texture.Height);
        }
        writer.Write(atlases.Sum(atlas => atlas.Places.Count));
        int first = 0;
        foreach (Atlas atlas in atlases)
        {
            foreach (var (picture, place) in atlas.Places)
            {
                writer.Write(picture.Name);
                writer.Write(first + place.Texture);
                foreach (float edge in (ReadOnlySpan<float>)[place.X, place.Y, place.X + picture.Width, place.Y + picture.Height])
                    writer.Write(edge);
                picture.SaveShape(writer);
            }
            first += atlas.Textures.Count;
        }
        return stream.ToArray();
    }
}
