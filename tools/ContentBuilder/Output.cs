using System.Text;

namespace ContentBuilder;

/// <summary>Collects everything that a maker creates from one source.</summary>
/// <param name="atlas">The atlas of all pictures that do not name another one.</param>
public sealed class Output(string atlas = "")
{
    /// <summary>Must be increased whenever <see cref="Save"/> writes a different format.</summary>
    internal const int Version = 3;

    public List<(string Name, byte[] Bytes)> Entries { get; } = [];

    public List<Picture> Pictures { get; } = [];

    /// <summary>Pictures that must be in the same bundle, and where they are mentioned.</summary>
    public List<(string Picture, string Location)> Needs { get; } = [];

    /// <summary>Its unique key; only set if it was loaded from the cache.</summary>
    internal string Key { get; private init; } = "";

    /// <summary>
    /// The game reads it with Assets.Bytes(name). The name should end with the kind of content ("se/bell.sound"), so that it differs from other kinds.
    /// </summary>
    public void Add(string name, byte[] bytes) => Entries.Add((name, bytes));

    /// <summary>The game reads it with Assets.Text(name).</summary>
    public void Add(string name, string text) => Add(name, Encoding.UTF8.GetBytes(text));

    /// <summary>The game reads it with Assets.Sprite(name).</summary>
    public void Add(Picture picture)
    {
        if (picture.Atlas == "")
            picture.Atlas = atlas;
        Pictures.Add(picture);
    }

    /// <param name="withPixels">Without the pixels, it can be read much faster.</param>
    internal byte[] Save(bool withPixels = true)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Entries.Count);
        foreach (var (name, bytes) in Entries)
        {
            writer.Write(name);
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
        writer.Write(Pictures.Count);
        foreach (Picture picture in Pictures)
            picture.Save(writer, withPixels);
        writer.Write(Needs.Count);
        foreach (var (picture, location) in Needs)
        {
            writer.Write(picture);
            writer.Write(location);
        }
        return stream.ToArray();
    }

    /// <summary>Loads what was made from a source. The pixels of its pictures are only read when they are used.</summary>
    internal static Output Load(Cache cache, string key)
    {
        string withoutPixels = WithoutPixels(key);
        if (cache.Get(withoutPixels) is { } cached)
        {
            var whole = new Lazy<Output>(() => Load(cache.Get(key)!, key, null));
            return Load(cached, key, whole);
        }
        Output output = Load(cache.Get(key)!, key, null);
        if (output.Pictures.Count > 0)
            cache.Put(withoutPixels, output.Save(withPixels: false));
        return output;
    }

    /// <summary>The key of the short version without pixels.</summary>
    internal static string WithoutPixels(string key) => $"{key}-shapes";

    private static Output Load(byte[] saved, string key, Lazy<Output>? whole)
    {
        using var reader = new BinaryReader(new MemoryStream(saved));
        var output = new Output { Key = key };
        for (int count = reader.ReadInt32(); count > 0; count--)
            output.Add(reader.ReadString(), reader.ReadBytes(reader.ReadInt32()));
        for (int count = reader.ReadInt32(); count > 0; count--)
        {
            int number = output.Pictures.Count;
            output.Add(Picture.Load(reader, () => whole!.Value.Pictures[number].Packed));
        }
        for (int count = reader.ReadInt32(); count > 0; count--)
            output.Needs.Add((reader.ReadString(), reader.ReadString()));
        return output;
    }
}
