using System.Numerics;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// One file of built content. Its entries are found by name; the built-in resources are simply the bundle that is always open.
/// The file: <see cref="MagicNumber"/>, length of the list, its checksum, the list (name, offset, length, checksum of each entry), the entries.
/// </summary>
public sealed class Bundle : IDisposable
{
    public const uint MagicNumber = 0x314C4442;            // "BDL1"

    /// <summary>The name of the bundle that is always open.</summary>
    public const string BuiltIn = "main";

    /// <summary>The entry that says where each sprite stands in which texture; the textures are the entries ".0", ".1" and so on.</summary>
    public const string SpriteList = ".sprites";

    private readonly SafeFileHandle _file;
    private readonly Dictionary<string, Entry> _entries = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Template> _templates = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, SoundClip> _clips = new(StringComparer.OrdinalIgnoreCase);
    private readonly Library _library;

    internal Bundle(Library library, string path)
    {
        _library = library;
        Path = path;
        _file = File.OpenHandle(path, options: FileOptions.RandomAccess);
        try
        {
            ReadList();
            ReadSprites();
        }
        catch
        {
            _file.Dispose();
            throw;
        }
    }

    public string Path { get; }

    /// <summary>The names of everything but sprites.</summary>
    public IReadOnlyCollection<string> Names => _entries.Keys;

    public IReadOnlyCollection<string> SpriteNames => _sprites.Keys;

    /// <summary>Opens a bundle for the running game: what it holds can then be named like the built-in resources.</summary>
    /// <exception cref="InvalidDataException">The file is damaged or no bundle at all.</exception>
    public static Bundle Open(string path)
    {
        var bundle = new Bundle(Library.Current, path);
        Library.Current.Bundles.Add(bundle);
        return bundle;
    }

    public bool Exists(string name) => _entries.ContainsKey(name);

    public string? Text(string name) => Bytes(name) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>Thread-safe.</summary>
    public byte[]? Bytes(string name) => _entries.TryGetValue(name, out Entry entry) ? Read(name, entry) : null;

    public Sprite? Sprite(string name) => _sprites.GetValueOrDefault(name);

    public SoundClip? Clip(string name)
    {
        if (!_clips.TryGetValue(name, out SoundClip? clip) && Take(name, 1) is { } first)
        {
            _clips.Add(name, clip = first);
            for (int take = 2; Take(name, take) is { } other; take++)
                clip.Add(other);
        }
        return clip;
    }

    public Template? Template(string name) => ReadTemplate(name + Engine.Template.Extension);

    /// <summary>Closes the file. Pictures that are on screen stay there.</summary>
    public void Dispose()
    {
        _library.Bundles.Remove(this);
        _file.Dispose();
    }

    internal Template? ReadTemplate(string entry)
    {
        if (!_templates.TryGetValue(entry, out Template? template) && Text(entry) is { } text)
            _templates.Add(entry, template = new Template(text));
        return template;
    }

    private SoundClip? Take(string name, int take) => Bytes(name + SoundClip.ExtensionOfTake(SoundClip.Extension, take)) is { } info
        ? new SoundClip(name, ClipInfo.Load(info), () => Bytes(name + SoundClip.ExtensionOfTake(SoundClip.SamplesExtension, take)))
        : null;

    private byte[] Read(string name, Entry entry)
    {
        byte[] bytes = GC.AllocateUninitializedArray<byte>(entry.Length);
        Fill(bytes, entry.Offset);
        if (Checksum.Of(bytes) != entry.Checksum)
            throw new InvalidDataException($"\"{name}\" in {Path} is damaged.");
        return bytes;
    }

    private void Fill(Span<byte> bytes, long offset)
    {
        while (bytes.Length > 0)
        {
            int count = RandomAccess.Read(_file, bytes, offset);
            if (count == 0)
                throw new InvalidDataException($"{Path} is incomplete.");
            bytes = bytes[count..];
            offset += count;
        }
    }

    private void ReadList()
    {
        Span<byte> head = stackalloc byte[12];
        Fill(head, 0);
        int length = BitConverter.ToInt32(head[4..]);
        if (BitConverter.ToUInt32(head) != MagicNumber || length < 0 || length > RandomAccess.GetLength(_file))
            throw new InvalidDataException($"{Path} is not a bundle.");
        byte[] list = new byte[length];
        Fill(list, head.Length);
        if (Checksum.Of(list) != BitConverter.ToUInt32(head[8..]))
            throw new InvalidDataException($"{Path} is damaged.");
        using var reader = new BinaryReader(new MemoryStream(list));
        long offset = head.Length + length;
        for (int count = reader.ReadInt32(); count > 0; count--)
        {
            string name = reader.ReadString();
            var entry = new Entry(offset, reader.ReadInt32(), reader.ReadUInt32());
            _entries.Add(name, entry);
            offset += entry.Length;
        }
        if (offset != RandomAccess.GetLength(_file))
            throw new InvalidDataException($"{Path} is incomplete.");
    }

    private void ReadSprites()
    {
        if (Bytes(SpriteList) is not { } list)
            return;
        using var reader = new BinaryReader(new MemoryStream(list));
        var textures = new Texture[reader.ReadInt32()];
        for (int i = 0; i < textures.Length; i++)
        {
            string entry = $".{i}";
            textures[i] = new Texture(reader.ReadInt32(), reader.ReadInt32()) { Load = texture => _library.Load(this, entry, texture) };
        }
        for (int count = reader.ReadInt32(); count > 0; count--)
        {
            string name = reader.ReadString();
            Texture texture = textures[reader.ReadInt32()];
            var pixels = new Vector2(texture.Width, texture.Height);
            Vector2 uvMin = reader.ReadVector2() / pixels;
            Vector2 uvMax = reader.ReadVector2() / pixels;
            _sprites.Add(name, new Sprite(name, texture, reader.ReadVector2())
            {
                UvMin = uvMin,
                UvMax = uvMax,
                Pivot = reader.ReadVector2(),
                Border = reader.ReadVector4(),
                Overhang = reader.ReadVector4(),
            });
        }
    }

    private readonly record struct Entry(long Offset, int Length, uint Checksum);
}
