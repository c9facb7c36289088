using System.Numerics;
using Raylib_cs;

namespace Desktop;

/// <summary>Spreads each point of a picture in the shape of a bell. Wide bells are worked out on smaller copies, so they cost no more.</summary>
/// <param name="copy">Draws a picture as it is.</param>
/// <param name="bell">Mixes the pixels of a row, or of a column.</param>
internal sealed class Softener(ShaderProgram copy, ShaderProgram bell) : IDisposable
{
    /// <summary>The widest bell, in pixels of the picture, that fits into the samples of the shader.</summary>
    private const float Widest = 2.2f;

    private const int SmallestCopy = 3;

    private readonly OffScreen?[] _copies = new OffScreen?[SmallestCopy + 1];
    private readonly OffScreen?[] _halfDone = new OffScreen?[SmallestCopy + 1];

    /// <summary>The softened picture, which may be a smaller one. The given one is used up.</summary>
    /// <param name="spread">The bell's standard deviation, in pixels of the picture.</param>
    public OffScreen Soften(OffScreen picture, float spread)
    {
        int halvings = 0;
        for (; spread > Widest && halvings < SmallestCopy; spread /= 2f)
        {
            OffScreen whole = picture;
            picture = OffScreen.Begin(ref _copies[++halvings], whole.Width / 2, whole.Height / 2);
            copy.Use();
            copy.Read("picture", 0, whole.Texture);
            Rlgl.DrawVertexArray(0, 3);
        }
        float left = MathF.Sqrt(MathF.Max(0f, spread * spread - 0.25f));         // drawing it small, and large again, has done the rest
        if (left < 0.1f)
            return picture;
        Span<Vector2> samples = stackalloc Vector2[4];
        Sample(MathF.Min(left, Widest), samples);
        OffScreen halfDone = OffScreen.Begin(ref _halfDone[halvings], picture.Width, picture.Height);
        Pass(picture, new Vector2(1f / picture.Width, 0f), samples);
        picture.Begin();
        Pass(halfDone, new Vector2(0f, 1f / picture.Height), samples);
        return picture;
    }

    public void Dispose()
    {
        foreach (OffScreen? kept in (OffScreen?[])[.. _copies, .. _halfDone])
            kept?.Dispose();
    }

    /// <summary>Between two pixels the GPU mixes both, so a sample there counts for two.</summary>
    private static void Sample(float spread, Span<Vector2> samples)
    {
        float Bell(int pixel) => MathF.Exp(-pixel * pixel / (2f * spread * spread));

        float sum = 1f;
        for (int i = 1; i < samples.Length; i++)
        {
            float near = Bell(2 * i - 1);
            float far = Bell(2 * i);
            samples[i] = new Vector2(2 * i - 1 + far / MathF.Max(near + far, float.Epsilon), near + far);
            sum += 2f * (near + far);
        }
        samples[0] = Vector2.UnitY;
        foreach (ref Vector2 sample in samples)
            sample.Y /= sum;
    }

    private void Pass(OffScreen source, Vector2 stride, ReadOnlySpan<Vector2> samples)
    {
        bell.Use();
        bell.Read("picture", 0, source.Texture);
        bell.Set("stride", stride);
        bell.Set("samples", samples);
        Rlgl.DrawVertexArray(0, 3);
    }
}
