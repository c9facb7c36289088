namespace Engine;

/// <summary>
/// A thing in the game: a name, a position, children in drawing order, and components that give it behaviour. A node built by code becomes live when it gets a
/// parent or is added to the tree; until then its fields can be set freely.
/// </summary>
public sealed partial class Node
{
    private static readonly Node[] NoNodes = [];

    private List<Component> _components = [];
    private Node[] _children = NoNodes;
    private int _childCount;
    private Node? _parent;
    private bool _active = true;
    private bool _isGone;

    public Node(string name) : this(World.Current, name)
    {
    }

    internal Node(World world, string name, bool isTop = false)
    {
        World = world;
        Name = name;
        IsTop = isTop;
    }

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public Layer Layer { get; set; }

    public World World { get; }

    /// <summary>The node around this one; null for a top node of the scene and for one that is not in the tree.</summary>
    public Node? Parent
    {
        get => _parent is null or { IsTop: true } ? null : _parent;
        set => SetParent(value, keepWorldPlace: false);
    }

    public NodeList Children => new(Alive()._children, _childCount);

    public IReadOnlyList<Component> Components => _components;

    /// <summary>Place among its siblings; a later one is drawn in front.</summary>
    public int Index
    {
        get => _parent is null ? 0 : Array.IndexOf(_parent._children, this, 0, _parent._childCount);
        set => Alive()._parent?.MoveChild(this, value);
    }

    /// <summary>Its own switch: a hidden node rests with all that is below it.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (Alive()._active == value)
                return;
            _active = value;
            World.DrawOrderChanged();
            Refresh();
        }
    }

    /// <summary>Shown, with everything around it.</summary>
    public bool ActiveInTree
    {
        get
        {
            for (Node? node = this; node is not null; node = node._parent)
            {
                if (!node._active || node.IsDying)
                    return false;
                if (node.IsTop)
                    return true;
            }
            return false;
        }
    }

    /// <summary>
    /// Pauses everything on and below the node: updates, routines and tweens. It is still drawn, and still gets its late updates, so that these can resume it.
    /// </summary>
    public bool StandsStill { get; set; }

    /// <summary>The names from the top node down to this one, joined by "/".</summary>
    public string Path => _parent is null or { IsTop: true } ? Name : $"{_parent.Path}/{Name}";

    internal bool IsTop { get; }

    internal bool StandsStillInTree
    {
        get
        {
            for (Node? node = this; node is not null; node = node._parent)
            {
                if (node.StandsStill)
                    return true;
            }
            return false;
        }
    }

    /// <summary>It is being destroyed, which is completed at the end of the frame.</summary>
    internal bool IsDying { get; private set; }

    public override string ToString() => Path;

    /// <summary>Puts the node at the top of the open scene.</summary>
    public Node AddToScene()
    {
        SetParent(null, keepWorldPlace: false);
        return this;
    }

    /// <summary>Moves the node to the top and lets it survive every scene change.</summary>
    public void KeepAcrossScenes() => Attach(World.Kept);

    public void SetParent(Node? parent, bool keepWorldPlace)
    {
        Place place = keepWorldPlace ? WorldPlace : default;
        Attach(parent ?? World.Scene);
        if (keepWorldPlace)
            WorldPlace = place;
    }

    /// <summary>Adds a component. <paramref name="set"/> fills its fields before it is created.</summary>
    public T Add<T>(Action<T>? set = null) where T : Component, new()
    {
        var component = new T();
        Add(component, set is null ? null : () => set(component));
        return component;
    }

    public Component Add(Component component, Action? set = null)
    {
        Alive();
        component.Attach(this);
        set?.Invoke();
        _components.Add(component);
        World.DrawOrderChanged();
        if (ActiveInTree)
        {
            component.Create();
            component.Refresh();
        }
        return component;
    }

    /// <summary>The first component of this kind on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in Alive()._components)
        {
            if (component is T wanted && !component.IsGone)
                return wanted;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Takes the node out of the tree at once and destroys it, with all below it, at the end of the frame.</summary>
    public void Destroy()
    {
        if (IsDying)
            return;
        MarkDying();
        Node? parent = _parent;
        parent?.RemoveChild(this);
        World.DestroyLater(this);
    }

    internal void Remove(Component component)
    {
        component.End();
        _components = [.. _components];             // a new list, since somebody may be iterating over the old one
        _components.Remove(component);
        World.DrawOrderChanged();
    }

    /// <summary>Ends the components from the leaves up. Using the node after that throws an exception with its name.</summary>
    internal void DestroyNow()
    {
        MarkDying();
        for (int i = _childCount - 1; i >= 0; i--)
            _children[i].DestroyNow();
        List<Component> components = _components;
        for (int i = components.Count - 1; i >= 0; i--)
            components[i].End();
        _isGone = true;
    }

    private Node Alive()
    {
        if (_isGone)
            throw new InvalidOperationException($"\"{Name}\" has been destroyed. Check Exists() before using a stored node.");
        return World == World.Current ? this : throw new InvalidOperationException($"\"{Name}\" belongs to another thread.");
    }

    private void MarkDying()
    {
        if (IsDying)
            return;
        IsDying = true;
        for (int i = 0; i < _childCount; i++)
            _children[i].MarkDying();
    }

    private void Attach(Node parent)
    {
        Alive();
        parent.Alive();
        if (parent.IsInside(this))
            throw new InvalidOperationException($"\"{Name}\" cannot move into itself.");
        if (_parent == parent || IsDying)           // what is being destroyed cannot be added again
            return;
        _parent?.RemoveChild(this);
        _parent = parent;
        parent.AppendChild(this);
        PlaceChanged();
        Refresh();
        foreach (Component component in _components.ToArray())
        {
            component.NotifyParentChanged();
        }
    }

    /// <summary>
    /// Creates what is shown for the first time, then tells every component below whether it is live now.
    /// All are created before the first is enabled, so each finds its neighbours ready.
    /// </summary>
    private void Refresh()
    {
        if (ActiveInTree)
            CreateAll();
        RefreshAll();
    }

    private void CreateAll()
    {
        List<Component> components = _components;
        for (int i = 0; i < components.Count; i++)
            components[i].Create();
        foreach (Node child in Children)
        {
            if (child._active && !child.IsDying && child._parent == this)
                child.CreateAll();
        }
    }

    private void RefreshAll()
    {
        if (_isGone)
            return;
        List<Component> components = _components;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.IsCreated && ActiveInTree)
                component.Create();
            component.Refresh();
        }
        foreach (Node child in new NodeList(_children, _childCount))
        {
            if (child._active)
                child.RefreshAll();
        }
    }

    private void AppendChild(Node child)
    {
        if (_childCount == _children.Length)
            Array.Resize(ref _children, Math.Max(4, _childCount * 2));
        _children[_childCount++] = child;           // lists that were returned before end earlier
        World.DrawOrderChanged();
    }

    private void RemoveChild(Node child)
    {
        int at = Array.IndexOf(_children, child, 0, _childCount);
        if (at < 0)
            return;
        var rest = new Node[_children.Length];      // a new array: lists that were returned before must not change
        Array.Copy(_children, rest, at);
        Array.Copy(_children, at + 1, rest, at, _childCount - at - 1);
        _children = rest;
        _childCount--;
        child._parent = null;
        World.DrawOrderChanged();
    }

    private void MoveChild(Node child, int index)
    {
        int from = Array.IndexOf(_children, child, 0, _childCount);
        int to = Math.Clamp(index, 0, _childCount - 1);
        if (from == to)
            return;
        List<Node> order = [.. _children.AsSpan(0, _childCount)];
        order.RemoveAt(from);
        order.Insert(to, child);
        _children = [.. order];
        World.DrawOrderChanged();
    }
}
