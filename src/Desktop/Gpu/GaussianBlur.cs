using System.Numerics;
using Raylib_cs;

namespace Desktop;

/// <summary>Blurs a picture, first its rows and then its columns. A wide blur works on a smaller copy, so it costs no more.</summary>
/// <param name="copy">Draws a picture unchanged.</param>
/// <param name="gaussian">Mixes the pixels along a row or a column.</param>
internal sealed class GaussianBlur(ShaderProgram copy, ShaderProgram gaussian) : IDisposable
{
    /// <summary>The largest standard deviation, in pixels, that the shader's samples cover.</summary>
    private const float Widest = 2.2f;

    private const int MostHalvings = 3;

    private readonly RenderTarget?[] _halved = new RenderTarget?[MostHalvings + 1];
    private readonly RenderTarget?[] _halfDone = new RenderTarget?[MostHalvings + 1];

    /// <summary>Returns the blurred picture, which may be smaller. The one passed in may be overwritten.</summary>
    /// <param name="spread">The standard deviation, in pixels of the picture.</param>
    public RenderTarget Apply(RenderTarget picture, float spread)
    {
        int halvings = 0;
        for (; spread > Widest && halvings < MostHalvings; spread /= 2f)
        {
            RenderTarget full = picture;
            picture = RenderTarget.Begin(ref _halved[++halvings], full.Width / 2, full.Height / 2);
            copy.Use();
            copy.SetTexture("picture", 0, full.Texture);
            Rlgl.DrawVertexArray(0, 3);
        }
        float left = MathF.Sqrt(MathF.Max(0f, spread * spread - 0.25f));         // shrinking and enlarging the picture has done the rest
        if (left < 0.1f)
            return picture;
        Span<Vector2> samples = stackalloc Vector2[4];
        Sample(MathF.Min(left, Widest), samples);
        RenderTarget halfDone = RenderTarget.Begin(ref _halfDone[halvings], picture.Width, picture.Height);
        Pass(picture, new Vector2(1f / picture.Width, 0f), samples);
        picture.Begin();
        Pass(halfDone, new Vector2(0f, 1f / picture.Height), samples);
        return picture;
    }

    public void Dispose()
    {
        foreach (RenderTarget? kept in (RenderTarget?[])[.. _halved, .. _halfDone])
            kept?.Dispose();
    }

    /// <summary>A sample between two pixels is a mix of both, so it counts for two.</summary>
    private static void Sample(float spread, Span<Vector2> samples)
    {
        float Weight(int pixel) => MathF.Exp(-pixel * pixel / (2f * spread * spread));

        float sum = 1f;
        for (int i = 1; i < samples.Length; i++)
        {
            float near = Weight(2 * i - 1);
            float far = Weight(2 * i);
            samples[i] = new Vector2(2 * i - 1 + far / MathF.Max(near + far, float.Epsilon), near + far);
            sum += 2f * (near + far);
        }
        samples[0] = Vector2.UnitY;
        foreach (ref Vector2 sample in samples)
            sample.Y /= sum;
    }

    private void Pass(RenderTarget source, Vector2 stride, ReadOnlySpan<Vector2> samples)
    {
        gaussian.Use();
        gaussian.SetTexture("picture", 0, source.Texture);
        gaussian.Set("stride", stride);
        gaussian.Set("samples", samples);
        Rlgl.DrawVertexArray(0, 3);
    }
}
