using System.Numerics;

namespace Engine;

/// <summary>
/// Text in its node's rectangle. Tags change parts of it: &lt;b&gt;, &lt;i&gt;, &lt;size=60&gt;, &lt;color=#FFC764&gt;, &lt;link=name&gt;, each with its
/// closing tag. Letters are counted without the tags: see <see cref="Letters"/>.
/// </summary>
public class Text : Graphic, ILayoutSize, IReadable
{
    private readonly TextLayout _layout = new();
    private readonly TextMesh _mesh = new();
    private bool _isRead;
    private bool _isPlaced;
    private bool _isBuilt;
    private string? _letters;
    private Rect _box;
    private Rect _lines;
    private float _scale = 1f;
    private Pose _pose;

    /// <summary>The text with its tags.</summary>
    public string Value { get; set => Set(ref field, value); } = "";

    public Font Font { get; set => Set(ref field, value); }

    public bool Bold { get; set => Set(ref field, value); }

    /// <summary>Height of a Chinese character, in design units.</summary>
    public float FontSize { get; set => Set(ref field, value); } = 44f;

    public TextAlign Align { get; set => Set(ref field, value); } = TextAlign.Center;

    /// <summary>From line to line; 1 is the font's own height, 1.45 times its size.</summary>
    public float LineSpacing { get; set => Set(ref field, value); } = 1f;

    /// <summary>Added after each letter, in design units.</summary>
    public float LetterSpacing { get; set => Set(ref field, value); }

    /// <summary>Breaks lines at the rectangle's width.</summary>
    public bool Wraps { get; set => Set(ref field, value); } = true;

    /// <summary>Makes the text smaller, down to <see cref="SmallestSize"/>, until it fits its rectangle.</summary>
    public bool BestFit { get; set => Set(ref field, value); }

    public float SmallestSize { get; set => Set(ref field, value); } = 20f;

    /// <summary>Width of the line around the letters, in design units; 0 is none.</summary>
    public float Outline { get; set => Set(ref field, value); }

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>How many letters are seen; the others keep their place.</summary>
    public int ShownLetters { get; set; } = int.MaxValue;

    /// <summary>The visible text: <see cref="Value"/> without its tags, with its line breaks.</summary>
    public string Letters
    {
        get
        {
            Read();
            return _letters ??= string.Create(_layout.Letters.Length, _layout, static (letters, layout) =>
            {
                for (int i = 0; i < letters.Length; i++)
                    letters[i] = layout.Letters[i].Char;
            });
        }
    }

    string IReadable.Words => ShownLetters < Letters.Length ? Letters[..Math.Max(0, ShownLetters)] : Letters;

    /// <summary>The text does not fit its rectangle.</summary>
    public bool Overflows
    {
        get
        {
            Place();
            return !Fits(_scale);
        }
    }

    /// <summary>Width of the longest line when only the text's own breaks count.</summary>
    public float PreferredWidth
    {
        get
        {
            Read();
            return _layout.Measure(float.PositiveInfinity).X;
        }
    }

    /// <summary>The height it takes in lines of this width.</summary>
    public float PreferredHeight(float width)
    {
        Read();
        return _layout.Measure(Wraps ? width : float.PositiveInfinity).Y;
    }

    /// <summary>The rectangle of one of <see cref="Letters"/>, around the node's pivot. A line break has no width.</summary>
    public Rect LetterPlace(int index)
    {
        Place();
        return _layout.Letters[index].Box(_scale);
    }

    /// <summary>The name of the link under a point of the screen; null where there is none.</summary>
    public string? LinkAt(Vector2 point)
    {
        if (!Matrix3x2.Invert(Node.ToWorld, out Matrix3x2 back))
            return null;
        Place();
        point = Vector2.Transform(point, back);
        foreach (ref readonly Letter letter in _layout.Letters)
        {
            if (letter.Style.Link is { } link && letter.Box(_scale).Contains(point))
                return link;
        }
        return null;
    }

    protected internal override Rect Bounds
    {
        get
        {
            Place();
            var margin = new Vector2(FontSize / 2 + Outline);       // for slanted letters and strokes that stand out
            return new Rect(_lines.Min - margin, _lines.Max + margin);
        }
    }

    protected internal override void Draw(DrawList list, in DrawScope scope)
    {
        Place();
        var pose = new Pose(Node.ToWorld, scope.Camera?.Node.WorldPosition ?? default, Screen.PixelsPerUnit * (scope.Camera?.Zoom ?? 1f));
        Pose before = _pose;
        _pose = pose;
        if (pose.Density * FontSize < 1f)
            return;                             // smaller than a pixel

        // Glyphs are drawn for the size in which they are seen. While that changes they are stretched, and a text that comes in by growing
        // is drawn for its full size.
        float density = pose.Density == before.Density ? pose.Density : _mesh.Density > 0f ? _mesh.Density : pose.PixelsPerUnit;
        if (!_isBuilt || density != _mesh.Density || _mesh.IsOutdated)
            _mesh.Build(_layout.Letters, _scale, density, Outline);
        _isBuilt = true;
        _mesh.Bake(new TextLooks(before == default || pose == before ? pose.OnWholePixels() : pose.ToWorld, Color, OutlineColor, scope.Alpha));
        _mesh.Draw(list, scope, ShownLetters);
    }

    /// <summary>The text to show for <see cref="Value"/>; called once for each change.</summary>
    protected virtual string Prepare(string value) => value;

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _isRead = false;
    }

    private void Read()
    {
        if (_isRead)
            return;
        _isRead = true;
        _isPlaced = false;
        _letters = null;
        _layout.LineSpacing = LineSpacing;
        _layout.LetterSpacing = LetterSpacing;
        _layout.Read(Prepare(Value), Font, new TextStyle { Size = FontSize, IsBold = Bold });
    }

    private void Place()
    {
        Read();
        if (_isPlaced && _box == Node.Rect)
            return;
        _isPlaced = true;
        _isBuilt = false;
        _box = Node.Rect;
        _scale = BestFit ? FittingScale() : 1f;
        _lines = _layout.Place(_box, LineWidth(_scale), _scale, Align);
    }

    /// <summary>For the largest whole size that lets all letters into the box.</summary>
    private float FittingScale()
    {
        if (Fits(1f))
            return 1f;
        int fits = (int)SmallestSize;
        int tooLarge = (int)MathF.Ceiling(FontSize);
        while (tooLarge - fits > 1)
        {
            int size = (fits + tooLarge) / 2;
            if (Fits(size / FontSize))
                fits = size;
            else
                tooLarge = size;
        }
        return MathF.Min(1f, fits / FontSize);
    }

    private bool Fits(float scale)
    {
        const float tolerance = 0.5f;
        Vector2 size = _layout.Measure(LineWidth(scale)) * scale;
        return size.X <= _box.Width + tolerance && size.Y <= _box.Height + tolerance;
    }

    /// <summary>Room for a line, measured in letters of the full size.</summary>
    private float LineWidth(float scale) => Wraps && _box.Width > 0 ? _box.Width / scale : float.PositiveInfinity;

    /// <summary>The node's transform in the window; <paramref name="Middle"/> is the point at which the camera looks.</summary>
    private readonly record struct Pose(Matrix3x2 ToWorld, Vector2 Middle, float PixelsPerUnit)
    {
        /// <summary>Pixels to a unit of the node.</summary>
        public float Density => PixelsPerUnit * MathF.Max(ToWorld.Size().X, ToWorld.Size().Y);

        /// <summary>Snaps an upright text to whole pixels, where it is sharp. Not for one that moves: it would move in steps.</summary>
        public Matrix3x2 OnWholePixels()
        {
            if (ToWorld.M12 != 0 || ToWorld.M21 != 0)
                return ToWorld;
            Vector2 corner = Middle + new Vector2(-Screen.Size.X, Screen.Size.Y) / 2 * (Screen.PixelsPerUnit / PixelsPerUnit);
            Matrix3x2 near = ToWorld;
            near.Translation = corner + Vector2.Round((near.Translation - corner) * PixelsPerUnit) / PixelsPerUnit;
            return near;
        }
    }
}
