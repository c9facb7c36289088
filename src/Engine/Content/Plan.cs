using System.Numerics;

namespace Engine;

/// <summary>A parsed scene or template file, ready to be instantiated: that takes no parsing, name lookup or conversion.</summary>
internal sealed class Plan
{
    public List<NodePlan> Tops { get; } = [];

    public int NodeCount { get; set; }

    public int ComponentCount { get; set; }

    /// <summary>
    /// Creates all nodes with their components, and sets the fields of these. <c>OnCreated</c> is only called once the nodes are added to the tree.
    /// </summary>
    public Node[] Make()
    {
        Made made = MakeAll();
        return [.. Tops.Select(top => made.Nodes[top.Number])];
    }

    /// <summary>
    /// Reports non-nullable fields that neither content nor the component itself has set. A component that has all of them then reports other mistakes.
    /// </summary>
    public void ReportMissing()
    {
        Made made = MakeAll();
        foreach (NodePlan top in Tops)
            top.ReportMissing(made);
    }

    private Made MakeAll()
    {
        var made = new Made(new Node[NodeCount], new Component[ComponentCount]);
        foreach (NodePlan top in Tops)
            top.Make(made, null);
        foreach (NodePlan top in Tops)
            top.SetFields(made);
        return made;
    }
}

/// <summary>The nodes and components of one instance, by their numbers in the plan.</summary>
internal sealed record Made(Node[] Nodes, Component[] Components);

internal sealed class NodePlan(int number, string name)
{
    public Placement Place = new();

    public int Number => number;

    public string Name { get; set; } = name;

    public string Tag { get; set; } = "";

    public Layer Layer { get; set; }

    public bool Active { get; set; } = true;

    public Vector2 Pivot { get; set; } = new(0.5f);

    public Vector2 Scale { get; set; } = Vector2.One;

    public float Rotation { get; set; }

    public float Depth { get; set; }

    public List<ComponentPlan> Components { get; } = [];

    public List<NodePlan> Children { get; } = [];

    public ComponentPlan? Component(Type type) => Components.Find(component => component.Type.Type.IsAssignableTo(type));

    /// <summary>Returns the first result, searching from this node downwards.</summary>
    public T? Search<T>(Func<NodePlan, T?> look) where T : class
    {
        if (look(this) is { } found)
            return found;
        foreach (NodePlan child in Children)
        {
            if (child.Search(look) is { } below)
                return below;
        }
        return null;
    }

    public void Make(Made made, Node? parent)
    {
        var node = new Node(Name) { Tag = Tag, Layer = Layer, Active = Active, Pivot = Pivot, Scale = Scale, Rotation = Rotation, Depth = Depth };
        Place.Apply(node);
        if (parent is not null)
            node.Parent = parent;
        made.Nodes[number] = node;
        foreach (ComponentPlan component in Components)
            made.Components[component.Number] = node.Add((Component)Activator.CreateInstance(component.Type.Type, nonPublic: true)!);
        foreach (NodePlan child in Children)
            child.Make(made, node);
    }

    public void SetFields(Made made)
    {
        foreach (ComponentPlan component in Components)
        {
            Component target = made.Components[component.Number];
            foreach (Setting setting in component.Settings)
                Set(target, setting, made);
        }
        foreach (NodePlan child in Children)
            child.SetFields(made);
    }

    public void ReportMissing(Made made)
    {
        foreach (ComponentPlan component in Components)
        {
            Component target = made.Components[component.Number];
            Member[] missing = [.. component.Type.FindNeeded().Where(member => member.Get(target) is null)];
            foreach (Member member in missing)
                Log.Content(component.Location, $"{component.Type.Type.Name} needs {char.ToLowerInvariant(member.Name[0])}{member.Name[1..]}");
            if (missing.Length == 0)
                (target as IChecked)?.ReportMistakes();
        }
        foreach (NodePlan child in Children)
            child.ReportMissing(made);
    }

    private void Set(Component target, in Setting setting, Made made)
    {
        try
        {
            object? value = setting.Value is IPlanned planned ? planned.For(made) : setting.Value;
            setting.Member.Set(target, value);
            if (value is Sprite sprite && !Place.HasSize)
                TakeSize(target.Node, sprite);
        }
        catch (Exception exception)
        {
            Log.Content(setting.Location, (exception.InnerException ?? exception).Message);
        }
    }

    private void TakeSize(Node node, Sprite sprite)
    {
        Placement place = Place;
        place.SetSize(sprite.Size);
        place.Apply(node);
    }
}

internal sealed class ComponentPlan(int number, ContentType type, string location)
{
    /// <summary>File and line; for parts of a template, where it is used.</summary>
    public string Location { get; set; } = location;

    public int Number => number;

    public ContentType Type => type;

    public List<Setting> Settings { get; } = [];

    /// <summary>Replaces an earlier setting: a file that uses a template sets only what differs.</summary>
    public void Set(Setting setting)
    {
        Settings.RemoveAll(earlier => earlier.Member == setting.Member);
        Settings.Add(setting);
    }
}

/// <param name="Location">File and line, for messages.</param>
internal readonly record struct Setting(Member Member, object? Value, string Location);
