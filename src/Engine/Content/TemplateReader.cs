using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Turns the XML of a scene or template into a plan. Mistakes are reported with file and line; the rest of the file is still used.
/// References may point forwards, so fields are read after all nodes are known.
/// </summary>
internal sealed class TemplateReader(Template file, Plan plan, int depth = 0)
{
    /// <summary>A template that uses itself would never end.</summary>
    private const int MostNested = 16;

    private static readonly Dictionary<string, Action<NodePlan, string>> NodeFields = new()
    {
        ["name"] = (node, text) => node.Name = text,
        ["tag"] = (node, text) => node.Tag = text,
        ["layer"] = (node, text) => node.Layer = Values.Read<Layer>(text),
        ["active"] = (node, text) => node.Active = Values.Read<bool>(text),
        ["at"] = (node, text) => node.Place.ReadAt(text),
        ["size"] = (node, text) => node.Place.ReadSize(text),
        ["pivot"] = (node, text) => node.Pivot = Values.Read<Vector2>(text),
        ["scale"] = (node, text) => node.Scale = Values.Read<Vector2>(text),
        ["rotation"] = (node, text) => node.Rotation = Values.Read<float>(text),
        ["depth"] = (node, text) => node.Depth = Values.Read<float>(text),
    };

    private readonly Registry _registry = World.Current.Options.Registry;
    private readonly List<NodePlan> _tops = [];
    private readonly List<NodePlan> _written = [];
    private readonly List<(NodePlan Node, ComponentPlan? Component, string Field, string Text, XObject At)> _fields = [];

    public List<NodePlan> Read()
    {
        XElement root = file.Root;
        if (root.Name.LocalName == "scene")
        {
            if (root.HasAttributes)
                Log.Content(LocationOf(root), "a scene has no attributes; its name is the file's");
            foreach (XElement element in root.Elements())
                Add(element, _tops);
        }
        else
        {
            Add(root, _tops);
            if (_tops.Count == 0)
                _tops.Add(new NodePlan(plan.NodeCount++, ""));          // the mistake is reported, the rest goes on
            if (root.Attribute("name") is null)
                _tops[0].Name = Path.GetFileNameWithoutExtension(file.File);
        }
        foreach (var (node, component, field, text, at) in _fields)
            Try(at, () => SetField(node, component, field, text, at));
        return _tops;
    }

    /// <summary>The first name is that of a node in this file; those after it may also lie inside a template.</summary>
    public NodePlan Node(string path)
    {
        string[] names = path.Split('/');
        NodePlan node = _written.FindAll(candidate => candidate.Name == names[0]) switch
        {
            [var only] => only,
            [] => throw new FormatException($"this file has no node \"{names[0]}\""),
            _ => throw new FormatException($"this file has several nodes \"{names[0]}\"; begin with one around it: \"#Parent/{path}\""),
        };
        foreach (string name in names[1..])
            node = Below(node, name);
        return node;
    }

    public ComponentPlan Component(string path, Type type) =>
        Node(path).Component(type) ?? throw new FormatException($"{path} has no {type.Name}");

    /// <summary>The component that is called: "SM_Title" wherever it stands in the file, or "#Door.DoorMark".</summary>
    public ComponentPlan Receiver(string path)
    {
        int dot = path.LastIndexOf('.');
        string name = path[(dot + 1)..];
        Type type = _registry.Component(name) ?? throw new FormatException($"there is no component \"{name}\"");
        if (path[0] == '#')
            return Component(path[1..Math.Max(1, dot)], type);
        return _tops.Select(top => top.Search(node => node.Component(type))).FirstOrDefault(found => found is not null)
            ?? throw new FormatException($"this file has no {name}");
    }

    private void Add(XElement element, List<NodePlan> siblings) => Try(element, () =>
    {
        string name = element.Name.LocalName;
        NodePlan node;
        ComponentPlan? main = null;
        if (name == "use")
        {
            node = Use(element);
        }
        else
        {
            node = new NodePlan(plan.NodeCount++, name);
            if (name != "node")
                main = AddComponent(element, node, _registry.ComponentOfNode(name) ?? throw new FormatException($"there is no component \"{name}\""));
        }
        siblings.Add(node);
        _written.Add(node);
        ReadAttributes(element, node, main);
        foreach (XElement child in element.Elements())
        {
            if (_registry.Component(child.Name.LocalName) is { } type)
                Try(child, () => ReadAttributes(child, node, (name == "use" ? node.Component(type) : null) ?? AddComponent(child, node, type)));
            else
                Add(child, node.Children);
        }
    });

    private NodePlan Use(XElement element)
    {
        string name = (string?)element.Attribute("template") ?? throw new FormatException("<use> needs a template");
        Template template = Library.Current.Template(name + Template.Extension) ?? throw new FormatException($"there is no template \"{name}\"");
        if (depth == MostNested)
            throw new FormatException($"the template \"{name}\" uses itself");
        template.IsPart = true;
        NodePlan node = new TemplateReader(template, plan, depth + 1).Read()[0];
        SetLocation(LocationOf(element), node);
        return node;
    }

    private static void SetLocation(string location, NodePlan node)
    {
        foreach (ComponentPlan component in node.Components)
            component.Location = location;
        foreach (NodePlan child in node.Children)
            SetLocation(location, child);
    }

    private ComponentPlan AddComponent(XElement element, NodePlan node, Type type)
    {
        if (type.IsAbstract)
            throw new FormatException($"{type.Name} is only the base of other components");
        var component = new ComponentPlan(plan.ComponentCount++, ContentType.Of(type), LocationOf(element));
        node.Components.Add(component);
        return component;
    }

    private void ReadAttributes(XElement element, NodePlan node, ComponentPlan? component)
    {
        bool isNode = _registry.Component(element.Name.LocalName) is null;
        foreach (XAttribute attribute in element.Attributes())
        {
            string field = attribute.Name.LocalName;
            if (isNode && NodeFields.TryGetValue(field, out Action<NodePlan, string>? set))
                Try(attribute, () => set(node, attribute.Value));
            else if (field != "template" || element.Name.LocalName != "use")
                _fields.Add((node, component, field, attribute.Value, attribute));
        }
        string text = string.Concat(element.Nodes().OfType<XText>().Select(part => part.Value)).Trim();
        if (text != "")
            _fields.Add((node, component, "value", string.Join('\n', text.Split('\n', StringSplitOptions.TrimEntries)), element));
    }

    /// <summary>
    /// Sets a field: "field", "Component.field" or "Inner.Node.Component.field". Without a component, the first one from the top that has the field is used.
    /// </summary>
    private void SetField(NodePlan node, ComponentPlan? component, string path, string text, XObject at)
    {
        string[] names = path.Split('.');
        string field = names[^1];
        foreach (string name in names[..^1])
        {
            component = _registry.Component(name) is { } type && (!NodeFields.ContainsKey(field) || ContentType.Of(type).Member(field) is not null)
                ? node.Search(below => below.Component(type))
                : null;                                     // in "Text.at" the text is the node of this name
            if (component is null)
                node = Below(node, name);
        }
        if (component is null && names.Length > 1 && NodeFields.TryGetValue(field, out Action<NodePlan, string>? set))
        {
            set(node, text);
            return;
        }
        component ??= node.Search(below => below.Components.Find(candidate => candidate.Type.Member(field) is not null))
            ?? throw new FormatException($"nothing in {node.Name} has a field \"{field}\"");
        Member member = component.Type.Member(field)
            ?? throw new FormatException($"{component.Type.Type.Name} has no field \"{field}\"; it has " +
                string.Join(", ", component.Type.Members.Select(candidate => candidate.Name)));
        component.Set(new Setting(member, Values.Read(member, text, this, LocationOf(at)), LocationOf(at)));
    }

    private static NodePlan Below(NodePlan node, string name) =>
        node.Search(below => below.Name == name && below != node ? below : null) ?? throw new FormatException($"{node.Name} has no \"{name}\"");

    private void Try(XObject at, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException exception)
        {
            Log.Content(LocationOf(at), exception.Message);
        }
    }

    private string LocationOf(XObject at) => $"{file.File}({((IXmlLineInfo)at).LineNumber})";
}
