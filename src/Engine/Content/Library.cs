using System.Text;

namespace Engine;

/// <summary>The bundles that are open in one world, and the workers that decode their pictures.</summary>
internal sealed class Library : IDisposable
{
    /// <summary>How many pixels of pictures are kept. Beyond that, those that were not drawn for longest are dropped.</summary>
    private const int MostPixels = 16_000_000;

    /// <summary>How many are decoded at once, unless a single picture is larger: until they are on the GPU, pictures take twice their memory.</summary>
    private const int MostPixelsAtOnce = 6_000_000;

    private static readonly PerWorld<Library> Here = new(() => new Library(World.Current));

    private readonly World _world;
    private readonly Dictionary<string, Sprite> _missing = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<Texture> _loaded = [];
    private readonly Queue<(Bundle Bundle, string Entry, Texture Texture)> _requested = [];
    private int _pixelsDecoding;
    private Dictionary<string, Color>? _palette;

    private Library(World world)
    {
        _world = world;
        string path = Path.Combine(Folder, Bundle.BuiltIn);
        if (File.Exists(path))
            Bundles.Add(new Bundle(this, path));
        else
            Log.Content(path, "the content has not been built");
    }

    public static Library Current => Here.Value;

    /// <summary>The folder of the built content.</summary>
    public static string Folder => World.Current.Options.Content is { Length: > 0 } given ? given : Nearest();

    /// <summary>Named colours for scene files.</summary>
    public Dictionary<string, Color> Palette => _palette ??= ReadPalette();

    /// <summary>The built-in one first, then in the order in which they were opened.</summary>
    public List<Bundle> Bundles { get; } = [];

    /// <summary>Number of pictures that workers are decoding now.</summary>
    public int Loading { get; private set; }

    public void Dispose()
    {
        foreach (Bundle bundle in Bundles.ToArray())
            bundle.Dispose();
        foreach (Texture texture in _loaded)
            texture.Drop();
    }

    public Sprite? FindSprite(string name)
    {
        foreach (Bundle bundle in Bundles)
        {
            if (bundle.Sprite(name) is { } sprite)
                return sprite;
        }
        return null;
    }

    public Sprite Sprite(string name, string location)
    {
        if (FindSprite(name) is { } sprite)
            return sprite;
        if (!_missing.ContainsKey(name))
            Log.Content(location, $"there is no picture \"{name}\"");
        return Frame(name);
    }

    public Sprite Frame(string name)
    {
        if (!_missing.TryGetValue(name, out Sprite? frame))
            _missing.Add(name, frame = MissingPicture.Draw(name));
        return frame;
    }

    public bool Exists(string name) => Bundles.Exists(bundle => bundle.Exists(name));

    public byte[]? Bytes(string name)
    {
        foreach (Bundle bundle in Bundles)
        {
            if (bundle.Bytes(name) is { } bytes)
                return bytes;
        }
        return null;
    }

    public Template? Template(string entry)
    {
        foreach (Bundle bundle in Bundles)
        {
            if (bundle.ReadTemplate(entry) is { } template)
                return template;
        }
        return null;
    }

    /// <summary>A missing template is reported and replaced by an empty node.</summary>
    public Template TemplateOrEmpty(string entry, string location)
    {
        if (Template(entry) is { } template)
            return template;
        Log.Content(location, $"there is no {entry}");
        return Engine.Template.Empty;
    }

    /// <summary>
    /// Has a worker decode a texture, which gets its pixels at the start of a later frame. Decoding starts in the next frame: only then is it known what has
    /// left the screen and can be dropped.
    /// </summary>
    public void Load(Bundle bundle, string entry, Texture texture)
    {
        Loading++;
        _loaded.Add(texture);
        _requested.Enqueue((bundle, entry, texture));
        _world.Post(DecodeNext);
    }

    /// <summary>Drops pictures that are not on screen, until at most this many pixels are left.</summary>
    public void DropUnseen(int mostPixels)
    {
        int before = _loaded.Count;
        int pixels = _loaded.Sum(texture => texture.PixelCount);
        while (pixels > mostPixels && _loaded.Where(texture => texture.IsUnused).MinBy(texture => texture.LastSeen) is { } oldest)
        {
            pixels -= oldest.PixelCount;
            oldest.Drop();
            _loaded.Remove(oldest);
        }
        if (_loaded.Count < before)
            _world.Renderer.RaiseDropped();
    }

    private void DecodeNext()
    {
        DropUnseen(MostPixels);
        while (_requested.TryPeek(out (Bundle Bundle, string Entry, Texture Texture) next)
               && (_pixelsDecoding == 0 || _pixelsDecoding + next.Texture.PixelCount <= MostPixelsAtOnce))
        {
            _requested.Dequeue();
            _pixelsDecoding += next.Texture.PixelCount;
            Task.Run(() => Decode(next.Bundle, next.Entry, next.Texture));
        }
    }

    private void Decode(Bundle bundle, string entry, Texture texture)
    {
        var pixels = new PixelMemory(texture.PixelCount * 4);
        string problem = "";
        try
        {
            PackedPixels.Unpack(bundle.Bytes(entry)!, texture.Width, pixels.Span);
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or ObjectDisposedException)
        {
            pixels.Span.Clear();
            problem = exception.Message;
        }
        _world.Post(() => Finish(bundle, texture, pixels, problem));
    }

    /// <summary>The nearest built content above the program: beside it once it is published, in the build folder before.</summary>
    private static string Nearest()
    {
        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, Bundle.BuiltIn)))
                return content;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }

    private Dictionary<string, Color> ReadPalette()
    {
        var palette = new Dictionary<string, Color>(StringComparer.OrdinalIgnoreCase);
        foreach (string line in Encoding.UTF8.GetString(Bytes("palette") ?? []).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] cells = line.Split('\t', StringSplitOptions.TrimEntries);
            if (cells.Length >= 2 && Color.TryParse(cells[1], out Color color))
                palette[cells[0]] = color;
        }
        return palette;
    }

    private void Finish(Bundle bundle, Texture texture, PixelMemory pixels, string problem)
    {
        Loading--;
        _pixelsDecoding -= texture.PixelCount;
        if (problem != "" && Bundles.Contains(bundle))
            Log.Content(bundle.Path, problem);
        if (_loaded.Contains(texture))
        {
            texture.SetPixels(pixels);
            _world.Renderer.Take(texture);
        }
        else
        {
            pixels.Dispose();                               // it was dropped before it was decoded
        }
        DecodeNext();
    }
}
