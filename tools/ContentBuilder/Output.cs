using System.Text;

namespace ContentBuilder;

/// <summary>Takes what a maker makes of one source.</summary>
/// <param name="atlas">The atlas of all pictures that name no other.</param>
public sealed class Output(string atlas = "")
{
    /// <summary>Raised whenever <see cref="Save"/> writes in another way.</summary>
    internal const int Version = 2;

    public List<(string Name, byte[] Bytes)> Entries { get; } = [];

    public List<Picture> Pictures { get; } = [];

    /// <summary>Pictures that must be in the same bundle, and where they are named.</summary>
    public List<(string Picture, string Place)> Needs { get; } = [];

    /// <summary>The game reads it with Assets.Bytes(name). Let the name end in what it is ("se/bell.sound"), so that it meets no other kind's.</summary>
    public void Add(string name, byte[] bytes) => Entries.Add((name, bytes));

    /// <summary>The game reads it with Assets.Text(name).</summary>
    public void Add(string name, string text) => Add(name, Encoding.UTF8.GetBytes(text));

    /// <summary>The game gets it with Assets.Sprite(name).</summary>
    public void Add(Picture picture)
    {
        if (picture.Atlas == "")
            picture.Atlas = atlas;
        Pictures.Add(picture);
    }

    internal byte[] Save()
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
            picture.Save(writer);
        writer.Write(Needs.Count);
        foreach (var (picture, place) in Needs)
        {
            writer.Write(picture);
            writer.Write(place);
        }
        return stream.ToArray();
    }

    internal static Output Load(byte[] saved)
    {
        using var reader = new BinaryReader(new MemoryStream(saved));
        var output = new Output();
        for (int count = reader.ReadInt32(); count > 0; count--)
            output.Add(reader.ReadString(), reader.ReadBytes(reader.ReadInt32()));
        for (int count = reader.ReadInt32(); count > 0; count--)
            output.Add(Picture.Load(reader));
        for (int count = reader.ReadInt32(); count > 0; count--)
            output.Needs.Add((reader.ReadString(), reader.ReadString()));
        return output;
    }
}
