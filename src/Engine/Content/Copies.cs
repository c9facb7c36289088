namespace Engine;

public static class Copies
{
    /// <summary>
    /// Copies a live node with the present values of all that content can set. References inside it point into the copy;
    /// listeners added by code stay behind.
    /// </summary>
    public static Node Copy(this Node node, Node? parent = null, Action<Node>? set = null) => throw new NotImplementedException();

    /// <summary>Calls the <see cref="FromContentAttribute"/> method of this name on every component of the node that has one.</summary>
    public static void Send(this Node node, string method, object? argument = null) => throw new NotImplementedException();
}
