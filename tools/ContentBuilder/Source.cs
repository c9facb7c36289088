using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>
/// A file in the content folder. Other files that a maker reads through it become its dependencies: if one of them changes, this file is built again.
/// </summary>
public sealed class Source
{
    private const string BundleFolder = "bundles/";

    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    private readonly string _root;
    private readonly List<string> _others = [];

    public Source(string root, string path)
    {
        _root = root;
        Path = path;
        FullPath = System.IO.Path.Combine(root, path);
        string inside;
        if (path.StartsWith(BundleFolder, StringComparison.Ordinal))
        {
            string[] parts = path.Split('/', 3);
            Bundle = parts[1];
            inside = parts[^1];
        }
        else
        {
            inside = path[(path.IndexOf('/') + 1)..];
        }
        Name = inside[..^System.IO.Path.GetExtension(inside).Length];
        Folder = Name[..Math.Max(0, Name.LastIndexOf('/'))];
    }

    /// <summary>The path relative to the content folder, with "/": "art/ui/kit.svg".</summary>
    public string Path { get; }

    public string FullPath { get; }

    /// <summary>The bundle that the file belongs to: "bundles/home/…" belongs to "home", everything else to the built-in one.</summary>
    public string Bundle { get; private init; } = Engine.Bundle.BuiltIn;

    /// <summary>The path, with the bundle if the file belongs to several.</summary>
    internal string Key { get => field ?? Path; private init; }

    /// <summary>The name in the game: the path below the first folder, or below that of the bundle: "ui/kit".</summary>
    public string Name { get; }

    /// <summary>The folder in <see cref="Name"/>: "ui".</summary>
    public string Folder { get; }

    public string Extension => System.IO.Path.GetExtension(Path);

    public IReadOnlyCollection<string> Others => _others;

    public byte[] Bytes() => File.ReadAllBytes(FullPath);

    /// <summary>The text, without a byte-order mark.</summary>
    public string Text()
    {
        byte[] bytes = Bytes();
        try
        {
            return Strict.GetString(bytes).TrimStart('\uFEFF');
        }
        catch (DecoderFallbackException exception)
        {
            throw Fail(bytes.AsSpan(0, exception.Index).Count((byte)'\n') + 1, "this is not UTF-8; save the file in that encoding");
        }
    }

    /// <summary>The same file as part of another bundle.</summary>
    public Source For(string bundle) => bundle == Bundle ? this : new Source(_root, Path) { Bundle = bundle, Key = $"{Path}>{bundle}" };

    /// <summary>The parsed file, with line numbers for <see cref="Fail(XObject, string)"/>.</summary>
    public XDocument Xml()
    {
        try
        {
            return XDocument.Parse(Text(), LoadOptions.PreserveWhitespace | LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw Fail(exception.LineNumber, exception.Message);
        }
    }

    /// <summary>
    /// The root element of a drawing. Its filters are set to sRGB: by default they would use linear colours, and with eight bits these have too few dark
    /// shades. Throws if an id occurs twice: if a colour and a part had the same id, the part would stay empty.
    /// </summary>
    public XElement Drawing()
    {
        XElement root = Xml().Root!;
        var ids = new HashSet<string>(StringComparer.Ordinal);
        if (root.DescendantsAndSelf().FirstOrDefault(element => (string?)element.Attribute("id") is { } id && !ids.Add(id)) is { } twin)
            throw Fail(twin, $"the id \"{(string?)twin.Attribute("id")}\" occurs twice");
        foreach (XElement filter in root.Descendants().Where(element => element.Name.LocalName == "filter"))
            filter.SetAttributeValue("color-interpolation-filters", "sRGB");
        return root;
    }

    /// <summary>
    /// Another file, by its path relative to the content folder; null if it does not exist. Mistakes in it are reported with its own line numbers.
    /// </summary>
    public Source? Other(string path)
    {
        _others.Add(path);
        return File.Exists(System.IO.Path.Combine(_root, path)) ? new Source(_root, path) : null;
    }

    /// <summary>The same for a file that must exist.</summary>
    public Source Part(string path, XObject namedAt) => Part(path, LineOf(namedAt));

    public Source Part(string path, int namedAt) => Other(path) ?? throw Fail(namedAt, $"there is no {path}");

    public ContentException Fail(int line, string reason) => new($"{Location(line)}: {reason}");

    public ContentException Fail(XObject at, string reason) => Fail(LineOf(at), reason);

    /// <summary>File and line, the start of every message.</summary>
    public string Location(XObject at) => Location(LineOf(at));

    internal byte[]? Peek(string path)
    {
        string full = System.IO.Path.Combine(_root, path);
        return File.Exists(full) ? File.ReadAllBytes(full) : null;
    }

    private string Location(int line) => $"{Path}({line})";

    private static int LineOf(XObject at) => ((IXmlLineInfo)at).LineNumber;
}

/// <summary>A mistake in a content file; the message begins with file and line.</summary>
public sealed class ContentException(string message) : Exception(message);
