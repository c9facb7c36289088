using System.Drawing;
using System.Numerics;

namespace Engine;

/// <summary>The quads of a text, kept from frame to frame; one for each letter with ink, and one more for its outline.</summary>
internal sealed class TextMesh
{
    private readonly List<Run> _runs = [];
    private Quad[] _quads = [];
    private Vertex[] _vertices = [];
    private int _count;
    private int _atlasAge;
    private TextLooks? _baked;

    /// <summary>Pixels of the window to a unit of the node, for which the glyphs were drawn.</summary>
    public float Density { get; private set; }

    /// <summary>Some of its glyphs may have left the atlas.</summary>
    public bool IsOutdated => _atlasAge != GlyphAtlas.Current.Age;

    /// <summary>Draws the glyphs and puts them in their places, in whole pixels around the node's pivot.</summary>
    /// <param name="scale">The letters' size to the size that was read.</param>
    public void Build(ReadOnlySpan<Letter> letters, float scale, float density, float outline)
    {
        Density = density;
        _count = 0;
        int most = outline > 0 ? letters.Length * 2 : letters.Length;
        if (_quads.Length < most)
        {
            _quads = new Quad[Math.Max(most, _quads.Length * 2)];
            _vertices = new Vertex[_quads.Length * 4];
        }
        if (outline > 0)
            Add(letters, scale, outline);
        Add(letters, scale, outline: 0);
        FindRuns();
        _atlasAge = GlyphAtlas.Current.Age;
        _baked = null;
    }

    /// <summary>Computes the vertices for the GPU.</summary>
    public void Bake(in TextLooks looks)
    {
        if (looks == _baked)
            return;
        _baked = looks;
        Matrix3x2 fromPixels = Matrix3x2.CreateScale(1 / Density, -1 / Density) * looks.ToWorld;
        for (int i = 0; i < _count; i++)
        {
            ref readonly Quad quad = ref _quads[i];
            Color color = quad.IsOutline ? looks.Outline : quad.Glyph.HasColors ? Color.White : quad.Color ?? looks.Color with { A = 1 };
            Span<Vertex> corners = _vertices.AsSpan(i * 4, 4);
            corners.Fill(new Vertex { Color = color.Premultiplied(looks.Alpha * looks.Color.A) });
            Rectangle place = quad.Glyph.Place;
            Vector2 low = new Vector2(place.Left, place.Top) / GlyphPage.Side;
            Vector2 high = new Vector2(place.Right, place.Bottom) / GlyphPage.Side;
            (corners[0].Position, corners[0].Uv) = (Vector2.Transform(new Vector2(quad.Min.X, quad.Max.Y), fromPixels), new Vector2(low.X, high.Y));
            (corners[1].Position, corners[1].Uv) = (Vector2.Transform(quad.Max, fromPixels), high);
            (corners[2].Position, corners[2].Uv) = (Vector2.Transform(new Vector2(quad.Max.X, quad.Min.Y), fromPixels), new Vector2(high.X, low.Y));
            (corners[3].Position, corners[3].Uv) = (Vector2.Transform(quad.Min, fromPixels), low);
        }
    }

    /// <summary>Adds the first letters to what is drawn.</summary>
    public void Draw(DrawList list, in DrawScope scope, int letters)
    {
        foreach (Run run in _runs)
        {
            int end = run.End;
            while (end > run.First && _quads[end - 1].Letter >= letters)
                end--;
            run.Texture.Request();
            if (end > run.First)
                _vertices.AsSpan(run.First * 4, (end - run.First) * 4).CopyTo(list.Quads(end - run.First, scope.Picture, run.Texture, scope.Effect));
        }
    }

    private void Add(ReadOnlySpan<Letter> letters, float scale, float outline)
    {
        GlyphAtlas atlas = GlyphAtlas.Current;
        for (int i = 0; i < letters.Length; i++)
        {
            ref readonly Letter letter = ref letters[i];
            if (letter.Shape is not { HasInk: true } shape)
                continue;
            float size = letter.Style.Size * scale * Density;
            float drawn = Math.Clamp(Quarters(size), 1, GlyphAtlas.LargestSize);
            float stretch = drawn == GlyphAtlas.LargestSize ? size / drawn : 1;
            int steps = shape.Width >= 1 ? 1 : GlyphAtlas.SubpixelSteps;        // Chinese characters stand on whole pixels
            float x = MathF.Round(letter.Place.X * Density * steps) / steps;
            float left = MathF.Floor(x);
            int subpixel = (int)((x - left) * GlyphAtlas.SubpixelSteps);
            float reach = Quarters(outline * Density / stretch);
            Glyph glyph = atlas.Get(new GlyphKey(shape, drawn, subpixel, letter.Style.IsItalic, reach));

            ref Quad quad = ref _quads[_count++];
            quad = new Quad { Glyph = glyph, Letter = i, IsOutline = outline > 0, Color = letter.Style.Color };
            quad.Min = new Vector2(left, MathF.Round(-letter.Place.Y * Density)) + new Vector2(glyph.Left, glyph.Top) * stretch;
            quad.Max = quad.Min + new Vector2(glyph.Place.Width, glyph.Place.Height) * stretch;
            if (letter.Char == '—')
                JoinDashes(ref quad, shape, x, size, IsDash(letters, i - 1), IsDash(letters, i + 1));
        }
    }

    /// <summary>Two dashes are one long one: each reaches over the gap to its neighbour.</summary>
    private static void JoinDashes(ref Quad quad, GlyphShape shape, float x, float size, bool toLeft, bool toRight)
    {
        const float overlap = 0.5f;
        float inkLeft = x + shape.InkLeft * size;
        float inkRight = x + shape.InkRight * size;
        float left = toLeft ? x - overlap : inkLeft;
        float right = toRight ? x + shape.Width * size + overlap : inkRight;
        float growth = (right - left) / (inkRight - inkLeft);
        quad.Min.X = left + (quad.Min.X - inkLeft) * growth;
        quad.Max.X = left + (quad.Max.X - inkLeft) * growth;
    }

    private static bool IsDash(ReadOnlySpan<Letter> letters, int at) => at >= 0 && at < letters.Length && letters[at].Char == '—';

    /// <summary>Groups the quads by page, in the order of their letters: each group is one draw call.</summary>
    private void FindRuns()
    {
        _quads.AsSpan(0, _count).Sort(static (a, b) =>
        {
            int difference = b.IsOutline.CompareTo(a.IsOutline);
            if (difference == 0)
                difference = a.Glyph.Page.Number.CompareTo(b.Glyph.Page.Number);
            return difference != 0 ? difference : a.Letter.CompareTo(b.Letter);
        });
        _runs.Clear();
        for (int first = 0, i = 1; i <= _count; i++)
        {
            if (i < _count && _quads[i].Glyph.Page == _quads[first].Glyph.Page && _quads[i].IsOutline == _quads[first].IsOutline)
                continue;
            _runs.Add(new Run(_quads[first].Glyph.Page.Texture, first, i));
            first = i;
        }
    }

    private static float Quarters(float value) => MathF.Round(value * 4) / 4;

    private readonly record struct Run(Texture Texture, int First, int End);

    private struct Quad
    {
        public Glyph Glyph;
        public Vector2 Min;         // in pixels, y downwards
        public Vector2 Max;
        public int Letter;
        public bool IsOutline;
        public Color? Color;
    }
}

/// <summary>Everything on which the vertices depend, besides the glyphs.</summary>
internal readonly record struct TextLooks(Matrix3x2 ToWorld, Color Color, Color Outline, float Alpha);
