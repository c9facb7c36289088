using System.Text;

namespace Engine;

/// <summary>
/// Everything from content, by its name: the path below its folder, without the extension ("ui/button_red"). Names are keys, never paths: case does not matter,
/// and nothing outside the content can be reached. The built-in bundle is searched first, then those that the game has opened.
/// </summary>
public static class Assets
{
    /// <summary>How many pictures are being decoded now: the window may keep its last frame for a moment, a simulated clock waits.</summary>
    public static int Loading => Library.Current.Loading;

    /// <summary>The folder of all built content.</summary>
    public static string Folder => Library.Folder;

    /// <summary>The bundle that is always open; null when the content has not been built.</summary>
    public static Bundle? BuiltIn => Library.Current.Bundles.Find(bundle => Path.GetFileName(bundle.Path) == Bundle.BuiltIn);

    /// <summary>Frees all pictures that are not on screen. They are decoded again when they are next shown.</summary>
    public static void Release() => Library.Current.DropUnseen(0);

    /// <summary>Has workers decode the pictures that the node and its visible descendants will draw. Returns true once all are ready.</summary>
    public static bool Prepare(Node node)
    {
        if (!node.Active || !World.Current.Renderer.IsSeen)
            return true;
        bool isReady = true;
        foreach (Component component in node.Components)
            isReady &= component is not Graphic graphic || graphic.Prepare();
        foreach (Node child in node.Children)
            isReady &= Prepare(child);
        return isReady;
    }

    /// <summary>A missing picture is reported once and replaced by a labelled frame, so the game goes on.</summary>
    public static Sprite Sprite(string name) => Library.Current.Sprite(name, $"{nameof(Assets)}.{nameof(Sprite)}");

    /// <summary>The labelled frame alone, for callers that look elsewhere for the picture.</summary>
    public static Sprite Frame(string name) => Library.Current.Frame(name);

    /// <summary>For a picture that need not be there; null when there is none.</summary>
    public static Sprite? FindSprite(string name) => Library.Current.FindSprite(name);

    /// <summary>The text of a file; empty when there is none, which is reported.</summary>
    public static string Text(string name) => Encoding.UTF8.GetString(Bytes(name));

    /// <summary>The bytes that a maker of the content builder wrote under this name; empty when there are none, which is reported.</summary>
    public static byte[] Bytes(string name)
    {
        if (Library.Current.Bytes(name) is { } bytes)
            return bytes;
        Log.Content($"{nameof(Assets)}.{nameof(Bytes)}", $"there is no \"{name}\"");
        return [];
    }

    /// <summary>Whether <see cref="Text"/> and <see cref="Bytes"/> would find this name.</summary>
    public static bool Exists(string name) => Library.Current.Exists(name);
}
