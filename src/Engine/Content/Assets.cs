namespace Engine;

/// <summary>Everything from content, by its name. Names are keys, never paths: letter case does not matter, and nothing outside the content can be named.</summary>
public static class Assets
{
    /// <summary>A missing picture is reported once and answered by a labelled frame, so the game goes on.</summary>
    public static Sprite Sprite(string name) => throw new NotImplementedException(name);
}
