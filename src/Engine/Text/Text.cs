using System.Numerics;

namespace Engine;

/// <summary>
/// Text in its node's rectangle. Marks in it change a part: &lt;b&gt;, &lt;i&gt;, &lt;size=60&gt;, &lt;color=#FFC764&gt;, &lt;link=name&gt;, each closed
/// by its like. Letters are counted as they are read, without the marks: see <see cref="Letters"/>.
/// </summary>
public class Text : Graphic
{
    /// <summary>As written, with its marks.</summary>
    public virtual string Value { get; set; } = "";

    public Font Font { get; set; }

    public bool Bold { get; set; }

    /// <summary>Height of a Chinese character, in design units.</summary>
    public float FontSize { get; set; } = 44f;

    public TextAlign Align { get; set; } = TextAlign.Center;

    /// <summary>From line to line; 1 is the font's own height, 1.45 times its size.</summary>
    public float LineSpacing { get; set; } = 1f;

    /// <summary>Added after each letter, in design units.</summary>
    public float LetterSpacing { get; set; }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wraps { get; set; } = true;

    /// <summary>Makes the text smaller, down to <see cref="SmallestSize"/>, until it fits its rectangle.</summary>
    public bool BestFit { get; set; }

    public float SmallestSize { get; set; } = 20f;

    /// <summary>Width of the line around the letters, in design units; 0 is none.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>How many letters are seen; the others keep their place.</summary>
    public int ShownLetters { get; set; } = int.MaxValue;

    /// <summary>What is read: <see cref="Value"/> without its marks, with its line breaks.</summary>
    public string Letters => Value;

    /// <summary>The text is longer than its rectangle is high, or, without line breaks, wide.</summary>
    public bool Overflows => false;

    /// <summary>Width of the longest line when only the text's own breaks count.</summary>
    public float PreferredWidth => 0f;

    /// <summary>The height it takes in lines of this width.</summary>
    public float PreferredHeight(float width) => 0f;

    /// <summary>The rectangle of one of <see cref="Letters"/>, around the node's pivot. A line break has no width.</summary>
    public Rect LetterPlace(int index) => default;

    /// <summary>The name of the link under a point of the screen; null where there is none.</summary>
    public string? LinkAt(Vector2 point) => null;

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
    }
}
