using System.Numerics;

namespace Engine;

/// <summary>A picture of the screen: four bytes per pixel, from the top left.</summary>
public sealed record Photo(int Width, int Height, byte[] Pixels)
{
    /// <param name="pixel">From the top left.</param>
    public Color At(Vector2 pixel)
    {
        int place = 4 * (Math.Clamp((int)pixel.Y, 0, Height - 1) * Width + Math.Clamp((int)pixel.X, 0, Width - 1));
        return new Color(Pixels[place] / 255f, Pixels[place + 1] / 255f, Pixels[place + 2] / 255f);
    }

    /// <summary>Crops it to its centre.</summary>
    public Photo Cut(int width, int height)
    {
        (int left, int top) = ((Width - width) / 2, (Height - height) / 2);
        byte[] pixels = new byte[4 * width * height];
        for (int y = 0; y < height; y++)
            Pixels.AsSpan(4 * ((top + y) * Width + left), 4 * width).CopyTo(pixels.AsSpan(4 * y * width));
        return new Photo(width, height, pixels);
    }

    public Sprite ToSprite()
    {
        var texture = new Texture(Width, Height);
        texture.SetPixels(Pixels);
        return new Sprite("photo", texture, new Vector2(Width, Height));
    }
}
