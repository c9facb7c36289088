namespace ContentBuilder;

/// <summary>
/// The textures of pictures that share an atlas, and the position of each picture. They are cached, and copied from there into the bundle, because usually only
/// a text beside them has changed.
/// </summary>
internal sealed class LaidPictures
{
    private readonly Cache _cache;

    /// <param name="drawings">The output of each source, with those of its pictures that belong to this atlas.</param>
    public LaidPictures(IReadOnlyCollection<(Output Output, Picture[] Pictures)> drawings, Cache cache)
    {
        _cache = cache;
        Key = Cache.Key([nameof(LaidPictures), Atlas.Version, .. drawings.SelectMany(drawing => (object[])[drawing.Output.Key, drawing.Pictures[0].Atlas])]);
        Picture[] pictures = [.. drawings.SelectMany(drawing => drawing.Pictures)];
        if (!cache.Has(PixelKey) || cache.Get(Key) is not { } laid)
            laid = Lay([.. drawings.Select(drawing => drawing.Pictures)], pictures);
        using var reader = new BinaryReader(new MemoryStream(laid));
        for (int count = reader.ReadInt32(); count > 0; count--)
            Textures.Add(new LaidTexture(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32()));
        for (int count = reader.ReadInt32(); count > 0; count--)
            Places.Add((pictures[reader.ReadInt32()], reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()));
    }

    public string Key { get; }

    public string PixelKey => $"{Key}-pixels";

    public List<LaidTexture> Textures { get; } = [];

    /// <summary>The index of each picture's texture, and its upper left corner there.</summary>
    public List<(Picture Picture, int Texture, int X, int Y)> Places { get; } = [];

    /// <summary>Writes all textures, one after another.</summary>
    public void CopyTo(Stream bundle) => _cache.CopyTo(PixelKey, bundle);

    private byte[] Lay(Picture[][] drawings, Picture[] pictures)
    {
        using var pixels = new MemoryStream();
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        Atlas[] atlases = Atlas.Of(drawings);
        PackedTexture[][] textures = [.. atlases.Select(atlas => atlas.Draw())];
        writer.Write(textures.Sum(drawn => drawn.Length));
        foreach (PackedTexture texture in textures.SelectMany(drawn => drawn))
        {
            pixels.Write(texture.Packed);
            foreach (int number in (ReadOnlySpan<int>)[texture.Width, texture.Height, texture.Packed.Length])
                writer.Write(number);
            writer.Write(Checksum.Of(texture.Packed));
        }
        writer.Write(atlases.Sum(atlas => atlas.Places.Count));
        int first = 0;
        foreach ((int i, Atlas atlas) in atlases.Index())
        {
            foreach ((Picture picture, (int texture, int x, int y)) in atlas.Places)
            {
                foreach (int number in (ReadOnlySpan<int>)[Array.IndexOf(pictures, picture), first + texture, x, y])
                    writer.Write(number);
            }
            first += textures[i].Length;
        }
        _cache.Put(PixelKey, pixels.ToArray());
        _cache.Put(Key, stream.ToArray());
        return stream.ToArray();
    }
}

/// <param name="Length">The length of its packed pixels.</param>
internal readonly record struct LaidTexture(int Width, int Height, int Length, uint Checksum);
