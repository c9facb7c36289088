using System.Text;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>A file of the content folder. Whatever else a maker reads through it counts as part of it: a change there builds this one again.</summary>
public sealed class Source(string root, string path)
{
    private readonly List<string> _read = [];

    /// <summary>From the content folder on, with "/": "art/ui/kit.svg".</summary>
    public string Path { get; } = path;

    /// <summary>The name that the game knows it by: "ui/kit".</summary>
    public string Name { get; } = System.IO.Path.ChangeExtension(path[(path.IndexOf('/') + 1)..], null);

    public string FullPath { get; } = System.IO.Path.Combine(root, path);

    public IReadOnlyList<string> AlsoRead => _read;

    public byte[] Bytes() => File.ReadAllBytes(FullPath);

    public string Text() => Encoding.UTF8.GetString(Bytes());

    /// <summary>With line numbers, for <see cref="Fail(XObject, string)"/>.</summary>
    public XDocument Xml() => XDocument.Parse(Text(), LoadOptions.PreserveWhitespace | LoadOptions.SetLineInfo);

    /// <summary>Another file, by its path from the content folder on or by a full one (a font of the system, say); null when there is none.</summary>
    public byte[]? Other(string path)
    {
        _read.Add(path);
        string full = System.IO.Path.Combine(root, path);
        return File.Exists(full) ? File.ReadAllBytes(full) : null;
    }

    public ContentException Fail(int line, string reason) => new(Path, line, reason);

    public ContentException Fail(XObject at, string reason) => new(Path, ((System.Xml.IXmlLineInfo)at).LineNumber, reason);
}

/// <summary>A mistake in a content file.</summary>
public sealed class ContentException(string path, int line, string reason) : Exception($"{path}({line}): {reason}");
