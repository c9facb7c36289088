namespace Engine;

public static class Messages
{
    /// <summary>Calls the <see cref="FromContentAttribute"/> method of this name on every component of the node that has one; false when none has.</summary>
    public static bool Send(this Node node, string method, object? argument = null)
    {
        bool isReceived = false;
        foreach (Component component in node.Components.ToArray())
        {
            ContentType type = ContentType.Of(component.GetType());
            if (!component.Exists() || type.Method(method) is null)
                continue;
            isReceived = true;
            type.Invoke(component, method, argument);
        }
        return isReceived;
    }
}
