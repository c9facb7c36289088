using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>Lends the drawing of a figure the colours and patterns of another one.</summary>
internal static class Wardrobe
{
    /// <param name="words">"coat:rain luck:drops": whatever is called coat looks like the other drawing's rain. One name does when both have it.</param>
    public static void Borrow(string words, XElement wearer, XElement lender, Func<XElement, string, Exception> fail)
    {
        foreach (string[] pair in words.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split(':')))
        {
            XElement own = Find(wearer, pair[0]);
            var lent = new XElement(Find(lender, pair[^1]));
            lent.SetAttributeValue("id", pair[0]);
            own.ReplaceWith(lent);
        }

        XElement Find(XElement drawing, string id) =>
            drawing.Descendants().FirstOrDefault(element => (string?)element.Attribute("id") == id) ?? throw fail(drawing, $"there is no \"{id}\"");
    }
}
