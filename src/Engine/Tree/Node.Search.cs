namespace Engine;

public sealed partial class Node
{
    /// <summary>The node at a path of names below this one, hidden or not; null when there is none.</summary>
    public Node? Find(string path)
    {
        Node? node = this;
        foreach (Range part in path.AsSpan().Split('/'))
        {
            node = node.Child(path.AsSpan(part));
            if (node is null)
                return null;
        }
        return node;
    }

    /// <summary>The node at a path below this one, which must be there: <c>cell.Part("Title").Active = false</c>.</summary>
    /// <exception cref="InvalidOperationException">There is none; the message names both.</exception>
    public Node Part(string path) => Find(path) ?? throw new InvalidOperationException($"{this} has no \"{path}\".");

    /// <summary>A component of the node at a path below this one, which must be there: <c>cell.Part&lt;Text>("Title").Value = title</c>.</summary>
    /// <exception cref="InvalidOperationException">There is none; the message names both.</exception>
    public T Part<T>(string path) where T : class =>
        Part(path).Get<T>() ?? throw new InvalidOperationException($"\"{path}\" of {this} has no {typeof(T).Name}.");

    /// <summary>The first component of this kind on this node or below it, from top to bottom.</summary>
    public T? GetBelow<T>(bool includeHidden = false) where T : class
    {
        if (!includeHidden && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (Node child in Children)
        {
            if ((includeHidden || child._active) && child.GetBelow<T>(includeHidden) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components of this kind on this node and below it, from top to bottom.</summary>
    public List<T> GetAllBelow<T>(bool includeHidden = false) where T : class
    {
        var found = new List<T>();
        if (includeHidden || ActiveInTree)
            Collect(found, includeHidden);
        return found;
    }

    /// <summary>The nearest component of this kind on this node or around it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (Node? node = this; node is not null; node = node._parent)
        {
            if (node.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>It is this node, or somewhere below it.</summary>
    public bool IsInside(Node outer)
    {
        Node? node = this;
        while (node is not null && node != outer)
            node = node._parent;
        return node is not null;
    }

    /// <summary>This node and all below it, from top to bottom.</summary>
    public IEnumerable<Node> Below(bool includeHidden = false)
    {
        yield return this;
        foreach (Node child in Children)
        {
            if (!includeHidden && !child._active)
                continue;
            foreach (Node node in child.Below(includeHidden))
                yield return node;
        }
    }

    private void Collect<T>(List<T> found, bool includeHidden) where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T wanted && !component.IsGone)
                found.Add(wanted);
        }
        foreach (Node child in Children)
        {
            if (includeHidden || child._active)
                child.Collect(found, includeHidden);
        }
    }

    private Node? Child(ReadOnlySpan<char> name)
    {
        for (int i = 0; i < _childCount; i++)
        {
            if (name.SequenceEqual(_children[i].Name))
                return _children[i];
        }
        return null;
    }
}
