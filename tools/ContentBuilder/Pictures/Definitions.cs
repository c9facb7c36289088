using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>The definitions of a drawing that its elements refer to: colours, patterns, filters, and groups that are drawn repeatedly.</summary>
internal static partial class Definitions
{
    /// <summary>Removes definitions that are not used: a single part of a drawing needs few, but Skia reads all of them.</summary>
    public static void DropUnused(XElement drawing)
    {
        var drawn = new Stack<XElement>();
        var defined = new List<XElement>();
        Sort(drawing, drawn, defined);
        Dictionary<string, XElement> byId = defined
            .SelectMany(definition => definition.DescendantsAndSelf().Attributes("id"), (definition, id) => (id.Value, definition))
            .ToDictionary(StringComparer.Ordinal);
        var used = new HashSet<XElement>();
        while (drawn.TryPop(out XElement? element))
        {
            foreach (string id in NamedBy(element))
            {
                if (!byId.TryGetValue(id, out XElement? definition) || !used.Add(definition))
                    continue;
                foreach (XElement inner in definition.DescendantsAndSelf())
                    drawn.Push(inner);
            }
        }
        foreach (XElement definition in defined.Where(definition => !used.Contains(definition)))
            definition.Remove();
    }

    private static void Sort(XElement element, Stack<XElement> drawn, List<XElement> defined)
    {
        drawn.Push(element);
        foreach (XElement inner in element.Elements())
        {
            if (element.Name.LocalName == "defs" && inner.Name.LocalName is not ("defs" or "style"))
                defined.Add(inner);
            else
                Sort(inner, drawn, defined);
        }
    }

    private static IEnumerable<string> NamedBy(XElement element) => element.Attributes().Select(attribute => attribute.Value)
        .Append(element.Name.LocalName == "style" ? element.Value : "")
        .Where(text => text.Contains('#'))
        .SelectMany(text => Reference().Matches(text))
        .Select(reference => reference.Groups[1].Value);

    [GeneratedRegex(@"#([^\s)'"";]+)")]
    private static partial Regex Reference();
}
