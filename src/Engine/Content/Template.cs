namespace Engine;

/// <summary>A scene or a part of one, read once from its file and copied as often as it is needed.</summary>
public sealed class Template
{
    /// <summary>The template of a file below content/templates.</summary>
    public static Template Of(string name) => throw new NotImplementedException(name);

    public static Template Scene(string name) => throw new NotImplementedException(name);

    /// <summary>
    /// Makes a copy below <paramref name="parent"/>, or at the top of the open scene. <paramref name="set"/> comes before its components are created.
    /// </summary>
    public Node Create(Node? parent = null, Action<Node>? set = null) => throw new NotImplementedException();

    /// <summary>Makes the top nodes of a scene file below the given node.</summary>
    internal void Fill(Node scene) => throw new NotImplementedException();
}
