using System.Text;

namespace ContentBuilder;

/// <summary>
/// The files for the game's servers (news, maintenance, published sheets). They are copied unchanged, because the game never reads them from its own content.
/// </summary>
internal static class HostFiles
{
    public const string Folder = "hosts/";

    /// <summary>Returns all mistakes, each with file and line.</summary>
    public static IEnumerable<string> Copy(string content, string built)
    {
        string from = Path.Combine(content, Folder);
        string to = Path.Combine(built, Folder);
        Directory.CreateDirectory(to);
        string[] files = Directory.Exists(from) ? [.. FilesIn(from)] : [];
        foreach (string gone in FilesIn(to).Except(files).ToArray())
            File.Delete(Path.Combine(to, gone));
        var mistakes = new List<string>();
        foreach (string file in files)
        {
            try
            {
                var source = new Source(content, Folder + file);
                Write(Path.Combine(to, file), TextMaker.IsText(source) ? Encoding.UTF8.GetBytes(TextMaker.Read(source)) : source.Bytes());
            }
            catch (ContentException exception)
            {
                mistakes.Add(exception.Message);
            }
        }
        return mistakes;
    }

    private static void Write(string copy, byte[] bytes)
    {
        if (File.Exists(copy) && File.ReadAllBytes(copy).AsSpan().SequenceEqual(bytes))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        File.WriteAllBytes(copy, bytes);
    }

    private static IEnumerable<string> FilesIn(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'));
}
