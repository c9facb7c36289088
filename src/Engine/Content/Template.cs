using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A scene or a part of one, parsed once and instantiated as often as needed. docs/content.md shows the file format.</summary>
public sealed class Template
{
    public const string Extension = ".template";
    public const string SceneExtension = ".scene";

    internal static Template Empty => new("\n<node/>");

    private readonly string _text;
    private XElement? _root;
    private Plan? _plan;

    /// <param name="text">The path of the source file, for messages, and from the second line on the file itself.</param>
    internal Template(string text)
    {
        int end = text.IndexOf('\n');
        File = text[..end];
        _text = text[(end + 1)..];
    }

    internal string File { get; }

    /// <summary>Another file uses it, and may set what it leaves open.</summary>
    internal bool IsPart { get; set; }

    internal XElement Root => _root ??= Parse();

    private Plan Plan => _plan ??= Read();

    /// <summary>The template of a file below content/templates, or of a bundle that is open.</summary>
    public static Template Of(string name) => Library.Current.TemplateOrEmpty(name + Extension, $"{nameof(Template)}.{nameof(Of)}");

    public static Template Scene(string name) => Library.Current.TemplateOrEmpty(name + SceneExtension, $"{nameof(Template)}.{nameof(Scene)}");

    /// <summary>
    /// Instantiates every scene and template without adding it to the tree, so that all mistakes in them are reported. Missing fields are reported only when
    /// there is no other mistake, which may be the cause.
    /// </summary>
    public static void CheckAll()
    {
        Template[] all = [.. Library.Current.Bundles.SelectMany(bundle => bundle.Names
            .Where(name => Path.GetExtension(name) is Extension or SceneExtension).Select(entry => bundle.ReadTemplate(entry)!))];
        foreach (Template template in all)
            template.Plan.Make();
        if (World.Current.Log.Errors.Count > 0)
            return;
        foreach (Template template in all.Where(template => !template.IsPart))
            template.Plan.ReportMissing();
    }

    /// <summary>
    /// Creates an instance below <paramref name="parent"/>, or at the top of the open scene. <paramref name="set"/> is called before its components are
    /// created.
    /// </summary>
    public Node Create(Node? parent = null, Action<Node>? set = null)
    {
        Node node = Plan.Make()[0];
        node.Name += Copies.NameEnding;
        set?.Invoke(node);
        node.SetParent(parent, keepWorldPlace: false);
        return node;
    }

    /// <summary>Has workers decode the pictures of something that will soon be opened. To find them it creates an instance, which takes a moment.</summary>
    public void Prepare()
    {
        if (!World.Current.Renderer.IsSeen)
            return;
        foreach (Node top in Plan.Make())
            Assets.Prepare(top);
    }

    /// <summary>Creates the nodes of a scene file below the given node. Their components are created together, so each finds the others.</summary>
    internal void Fill(Node scene)
    {
        scene.Active = false;
        foreach (Node node in Plan.Make())
            node.SetParent(scene, keepWorldPlace: false);
        scene.Active = true;
    }

    private Plan Read()
    {
        var plan = new Plan();
        plan.Tops.AddRange(new TemplateReader(this, plan).Read());
        return plan;
    }

    private XElement Parse()
    {
        try
        {
            return XDocument.Parse(_text, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException exception)
        {
            Log.Content($"{File}({exception.LineNumber})", exception.Message);
            return Empty.Root;
        }
    }
}
