namespace Engine;

/// <summary>
/// Everything from content, by its name: the path below its folder, without the ending ("ui/button_red"). Names are keys, never paths:
/// letter case does not matter, and nothing outside the content can be named. The built-in bundle is asked first, then those the game opened.
/// </summary>
public static class Assets
{
    /// <summary>A missing picture is reported once and answered by a labelled frame, so the game goes on.</summary>
    public static Sprite Sprite(string name) => throw new NotImplementedException(name);

    /// <summary>The text of a file; empty when there is none, which is reported once.</summary>
    public static string Text(string name) => throw new NotImplementedException(name);

    /// <summary>The bytes that a maker of the content builder wrote under this name; empty when there are none, which is reported once.</summary>
    public static byte[] Bytes(string name) => throw new NotImplementedException(name);

    /// <summary>Whether <see cref="Text"/> and <see cref="Bytes"/> would find this name.</summary>
    public static bool Exists(string name) => throw new NotImplementedException(name);
}
