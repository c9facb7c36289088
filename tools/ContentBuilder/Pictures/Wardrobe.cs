using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>Copies colours and patterns from the drawing of one figure to that of another.</summary>
internal static class Wardrobe
{
    /// <param name="words">"coat:rain luck:drops": the coat gets the look of the other drawing's rain. A single name is enough if both have it.</param>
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
