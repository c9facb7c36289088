namespace Engine;

/// <summary>
/// A colour lookup table (LUT) as a picture: a row of squares, as many as each is pixels high. Within a square red increases to the right and green downwards;
/// blue increases from square to square. It can be painted, or computed here.
/// </summary>
public static class ColorTable
{
    public static Sprite Of(Func<Color, Color> change, int steps = 16)
    {
        byte[] pixels = new byte[4 * steps * steps * steps];
        float most = steps - 1;
        for (int i = 0; i < pixels.Length; i += 4)
        {
            (int green, int across) = Math.DivRem(i / 4, steps * steps);
            (int blue, int red) = Math.DivRem(across, steps);
            BitConverter.TryWriteBytes(pixels.AsSpan(i), (change(new Color(red / most, green / most, blue / most)) with { A = 1f }).Premultiplied(1f));
        }
        return new Photo(steps * steps, steps, pixels).ToSprite();
    }
}
