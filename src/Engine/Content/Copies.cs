using System.Collections;

namespace Engine;

public static class Copies
{
    /// <summary>The game recognises copies by it.</summary>
    public const string NameEnding = "(Clone)";

    /// <summary>
    /// Copies a live node with the current values of everything that content can set. References within it point to the copy; listeners added by code are not
    /// copied. <paramref name="set"/> is called before the copy's components are created.
    /// </summary>
    public static Node Copy(this Node node, Node? parent = null, Action<Node>? set = null)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        Node copy = CopyNode(node, null, twins);
        foreach (var (from, to) in twins)
        {
            if (from is Component component)
                CopyFields(component, (Component)to, twins);
        }
        copy.Name += NameEnding;
        set?.Invoke(copy);
        copy.SetParent(parent, keepWorldPlace: false);
        return copy;
    }

    private static Node CopyNode(Node node, Node? parent, Dictionary<object, object> twins)
    {
        var copy = new Node(node.Name)
        {
            Tag = node.Tag,
            Layer = node.Layer,
            Active = node.Active,
            AnchorMin = node.AnchorMin,
            AnchorMax = node.AnchorMax,
            Pivot = node.Pivot,
            AnchoredPosition = node.AnchoredPosition,
            SizeDelta = node.SizeDelta,
            Scale = node.Scale,
            Rotation = node.Rotation,
            Depth = node.Depth,
        };
        if (parent is not null)
            copy.Parent = parent;
        twins.Add(node, copy);
        foreach (Component component in node.Components)
        {
            if (component.Exists())
                twins.Add(component, copy.Add((Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!));
        }
        foreach (Node child in node.Children)
            CopyNode(child, copy, twins);
        return copy;
    }

    private static void CopyFields(Component from, Component to, Dictionary<object, object> twins)
    {
        foreach (Member member in ContentType.Of(from.GetType()).Members)
        {
            object? value = member.Get(from);
            if (member is EventMember)
                CopyCalls(member, (Delegate?)value, to, twins);
            else if (!Equals(value, member.Get(to)))
                member.Set(to, Twin(value, twins));
        }
    }

    private static void CopyCalls(Member member, Delegate? listeners, Component to, Dictionary<object, object> twins)
    {
        foreach (Delegate listener in listeners?.GetInvocationList() ?? [])
        {
            if (listener.Target is Call call)
                member.Set(to, call.Mapped(value => Twin(value, twins)).As(member.Type));
        }
    }

    private static object? Twin(object? value, Dictionary<object, object> twins)
    {
        if (value is IList list)
        {
            IList copy = value is Array array ? (Array)array.Clone() : (IList)Activator.CreateInstance(value.GetType(), value)!;
            for (int i = 0; i < list.Count; i++)
                copy[i] = Twin(list[i], twins);
            return copy;
        }
        return value is not null && twins.TryGetValue(value, out object? twin) ? twin : value;
    }
}
